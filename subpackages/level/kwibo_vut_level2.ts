/** A finger points right, and under its tip stands the word "left". Tap the word for where it points. */
import { FlagLock } from './frame/FlagLock.ts';
import { lateTips } from './frame/Level.ts';

export class kwibo_vut_level2 extends FlagLock {
  override right = 4;
  override tips = lateTips;
}
