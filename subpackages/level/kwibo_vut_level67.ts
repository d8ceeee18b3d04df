/** An octopus wears boxing gloves on two of its arms. Shoes are missing on the other six: three pairs. */
import { TrapCounter } from './kit/counter.ts';

export class kwibo_vut_level67 extends TrapCounter {
  override number = '3';
}
