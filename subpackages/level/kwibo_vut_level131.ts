/** Hen, duck and goose weigh 5, 8 and 9 in pairs: 22, with each of them twice, so 11. The egg was in the goose before. */
import { TrapCounter } from './kit/counter.ts';

export class kwibo_vut_level131 extends TrapCounter {
  override number = '11';
}
