/** A suitor has borrowed all nines from the doors 1 to 100: ten at the end of a number, and ten in front. 20. */
import { TrapCounter } from './kwibo_vut_level65.ts';

export class kwibo_vut_level133 extends TrapCounter {
  override number = '20';
}
