/** A hand points right with its forefinger. The question is about the thumb: up. */
import { FlagLock } from './frame/FlagLock.ts';
import { lateTips } from './frame/Level.ts';

export class kwibo_vut_level2 extends FlagLock {
  override right = 4;
  override tips = lateTips;
}
