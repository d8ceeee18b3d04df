/** Eight rabbits play hide-and-seek. Five are caught and one is the seeker, so two still hide; the third pair of ears is a donkey's. */
import { TrapCounter } from './kit/counter.ts';

export class kwibo_vut_level126 extends TrapCounter {
  override number = '2';
}
