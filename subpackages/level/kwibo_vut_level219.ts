/** Ten candles on a cake, and four of them are out. They are still there: set 10. */
import { OpenTrap } from './kit/openTrap.ts';

export class kwibo_vut_level219 extends OpenTrap {}
