/** Burger and fries cost 16 together. With a cola there are five off, so all three are cheaper: 15. */
import { TrapCounter } from './kit/counter.ts';

export class kwibo_vut_level102 extends TrapCounter {
  override number = '15';
}
