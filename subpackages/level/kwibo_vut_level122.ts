/** A parrot says two Chinese characters, and there is no letter in them: none. */
import { TrapCounter } from './kit/counter.ts';

export class kwibo_vut_level122 extends TrapCounter {
  override number = '0';
}
