/** The earth is hot, and sits in a snow globe. A tap loosens a single flake: shake the phone, and it snows. */
import { SingleLock } from './frame/FlagLock.ts';

export class kwibo_vut_level53 extends SingleLock {
  override onLoad(): void {
    this.onPose('SHAKE', 0.2, () => this.solve());
  }
}
