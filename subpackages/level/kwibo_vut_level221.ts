/** Books stand to attention on a table, and one lies asleep on a chair. None lies on the table: leave the 0. */
import { OpenTrap } from './kit/openTrap.ts';

export class kwibo_vut_level221 extends OpenTrap {}
