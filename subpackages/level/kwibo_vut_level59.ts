/** A thirsty flower hangs from the ceiling, and no tool lifts the water up to it. Hold the phone upside down: it pours. */
import { node } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';

export class kwibo_vut_level59 extends FlagLock {
  waterNode = node();

  override onLoad(): void {
    this.onPose('HANDSTAND', 1, () => {
      this.waterNode.active = true;
      this.solve();
    });
  }
}
