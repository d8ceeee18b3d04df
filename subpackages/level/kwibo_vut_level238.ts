/** A grandmother's portrait, and somewhere in it the girl that she was. Hold the phone upside down: there she is. */
import { FlagLock } from './frame/FlagLock.ts';

export class kwibo_vut_level238 extends FlagLock {
  override onLoad(): void {
    this.onPose('HANDSTAND', 1, () => this.solve());
  }
}
