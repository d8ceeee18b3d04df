/** Sums laid of matches, whose results are numbers of matches. Four and three of them: set 7. */
import { OpenTrap } from './kit/openTrap.ts';

export class kwibo_vut_level222 extends OpenTrap {}
