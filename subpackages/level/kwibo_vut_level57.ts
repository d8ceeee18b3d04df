/** Seven equal sheep, and one of them is the wolf. Shake the phone: its fleece slips. */
import { nodes } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';

export class kwibo_vut_level57 extends FlagLock {
  override right = 7;
  /** The wolf before and after shaking. */
  sheepNode = nodes(2);

  override onLoad(): void {
    const [sheep, wolf] = this.sheepNode;
    this.onPose('SHAKE', 0.2, () => {
      sheep.active = false;
      wolf.active = true;
    });
  }
}
