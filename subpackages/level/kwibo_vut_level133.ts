/** A suitor has borrowed all nines from the doors 1 to 100: ten at the end of a number, and ten in front. 20. */
import { TrapCounter } from './kit/counter.ts';

export class kwibo_vut_level133 extends TrapCounter {
  override number = '20';
}
