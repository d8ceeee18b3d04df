/** A torch shines to the left at night. The compass beside it says that south lies there. */
import { FlagLock } from './frame/FlagLock.ts';

export class kwibo_vut_level3 extends FlagLock {
  override right = 4;
}
