/** Six bottles for the money, and five of their caps win another one: 11. */
import { TrapCounter } from './kit/counter.ts';

export class kwibo_vut_level167 extends TrapCounter {
  override number = '11';
}
