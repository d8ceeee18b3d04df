/** A bear has fallen asleep on its feet. Turned on its right side, the phone lays it down. */
import { FlagLock } from './frame/FlagLock.ts';

export class kwibo_vut_level46 extends FlagLock {
  override onLoad(): void {
    this.onPose('SIDE_LIE_TOWARD_RIGHT', 0.6, () => this.solve());
  }
}
