/** Jeans for 20, and each hole costs 11. One is in the knee, and out of the other looks a mouse: 42. */
import { TrapCounter } from './kit/counter.ts';

export class kwibo_vut_level166 extends TrapCounter {
  override number = '42';
}
