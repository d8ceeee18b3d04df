/** Sour, hot and cold things can all be eaten. The cake in the picture frame cannot. */
import { FlagLock } from './frame/FlagLock.ts';

export class kwibo_vut_level36 extends FlagLock {
  override right = 5;
}
