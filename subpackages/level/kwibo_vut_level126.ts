/** Eight rabbits play hide-and-seek. Five are caught and one is the seeker, so two still hide; the third pair of ears is a donkey's. */
import { LivelyCounter } from './kwibo_vut_level102.ts';

export class kwibo_vut_level126 extends LivelyCounter {
  override number = '2';
}
