/** Eight birds sit in a hen house, but three of them have a rooster's large comb: five eggs. */
import { LivelyCounter } from './kwibo_vut_level102.ts';

export class kwibo_vut_level124 extends LivelyCounter {
  override number = '5';
}
