/** Five big shapes are nearly round. The only true circle is the little one at their feet. */
import { FlagLock } from './frame/FlagLock.ts';

export class kwibo_vut_level10 extends FlagLock {
  override right = 6;
  override ringClicks = false;
}
