/** Four words for sizes. The one that is written biggest is "small". */
import { FlagLock } from './frame/FlagLock.ts';

export class kwibo_vut_level7 extends FlagLock {
  override right = 4;
  override tips = [{ event: 'game_tip7' }];
}
