/** A clock with a single hand stands at twelve. With the phone on its right side the hand points to three. */
import { FlagLock } from './frame/FlagLock.ts';

export class kwibo_vut_level49 extends FlagLock {
  override onLoad(): void {
    this.onPose('SIDE_LIE_TOWARD_RIGHT', 0.6, () => this.solve());
  }
}
