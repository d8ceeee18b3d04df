/** Eight birds sit in a hen house, but three of them have a rooster's large comb: five eggs. */
import { TrapCounter } from './kit/counter.ts';

export class kwibo_vut_level124 extends TrapCounter {
  override number = '5';
}
