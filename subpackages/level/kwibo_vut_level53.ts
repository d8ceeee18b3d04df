/** The earth has overslept and does not care for taps. Shake the phone to wake it. */
import { node, nodes } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';

export class kwibo_vut_level53 extends SingleLock {
  /** The open eyes. */
  eyeNode = nodes(2);
  zzzNode = node();

  override onLoad(): void {
    this.onPose('SHAKE', 0.2, () => {
      for (const eye of this.eyeNode) eye.active = true;
      this.zzzNode.active = false;
      this.solve();
    });
  }
}
