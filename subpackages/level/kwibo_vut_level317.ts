/** He sits there alone with his old friends, a cat, a bear and a cactus. Shake the phone, and someone new sits down. */
import { node } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';

export class kwibo_vut_level317 extends TouchSetup {
  /** The new friend. */
  rightGril = node();

  override onLoad(): void {
    super.onLoad();
    this.onPose('SHAKE', 0.2, () => this.win());
  }

  protected override succeed(): void {
    this.rightGril.active = true;
    this.scheduleOnce(() => this.showRightOn(), 1);
  }
}
