/** A pinwheel in a snow globe: no wind gets in, whoever blows. Shake the phone, as one does with such a globe. */
import { forever, node, rotateBy, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';

export class kwibo_vut_level338 extends TouchSetup {
  override rightAt = vec(179, -293);
  /** The wheel. */
  rightGril = node();
  globe = node();
  room = node();

  override onLoad(): void {
    super.onLoad();
    this.onMovedByHand([this.globe, this.room], () => this.refused(undefined, '= shaken'));
    this.onPose('SHAKE', 0.2, () => this.win());
  }

  override update(dt: number): void {
    if (!this.solved && this.pose!.held) this.rightGril.angle++;
    super.update(dt);
  }

  protected override succeed(): void {
    this.rightGril.run(forever(rotateBy(5, 360)));
    this.scheduleOnce(() => this.showRightOn(), 1);
  }
}
