/** A giraffe looks at the player's card, and its neck reaches everywhere. The card is in the phone: lay that on its face. */
import { FlagLock } from './frame/FlagLock.ts';

export class kwibo_vut_level154 extends FlagLock {
  override onLoad(): void {
    this.onPose('ADOWN', 0.8, () => this.solve());
  }
}
