/** How thick is a sheet of paper that was folded five times and opened again? As thick as before. */
import { FlagLock } from './frame/FlagLock.ts';

export class kwibo_vut_level33 extends FlagLock {
  override right = 6;
}
