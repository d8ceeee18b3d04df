/** A parrot says two Chinese characters, and there is no letter in them: none. */
import { LivelyCounter } from './kwibo_vut_level102.ts';

export class kwibo_vut_level122 extends LivelyCounter {
  override number = '0';
}
