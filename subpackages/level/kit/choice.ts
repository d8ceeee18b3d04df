/** Tap the right one, with a single cross for all that is wrong. */
import { FlagLock } from '../frame/FlagLock.ts';
import { wrongMarks } from './marks.ts';

export class Choice extends FlagLock {
  override oneCross = true;
  override wrongNode = wrongMarks<Choice>(level => [level.node]);
}
