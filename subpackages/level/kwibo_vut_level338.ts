/** A pinwheel in a snow globe: no wind gets in, whoever blows. Shake the phone, as one does with such a globe. */
import { forever, type Node, node, rotateBy, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { watchShaken } from './kit/gestures.ts';

export class kwibo_vut_level338 extends TouchSetup {
  override rightAt = vec(179, -293);
  /** The wheel. */
  rightGril = node();
  globe = node();
  /** Whether a finger has shaken it. */
  private isShaken = watchShaken([]);

  override onLoad(): void {
    super.onLoad();
    this.isShaken = watchShaken([this.globe]);
    this.onPose('SHAKE', 0.2, () => this.win());
  }

  override update(dt: number): void {
    if (!this.solved && this.pose!.held) this.rightGril.angle++;
    super.update(dt);
  }

  override react(touched: { target?: Node }): void {
    if (this.isShaken(touched.target)) this.pulledAt(this.globe);
    else super.react(touched);
  }

  /** Shaking is right, but a finger is too weak. */
  override pulledAt(thing: Node): void {
    if (thing !== this.globe) super.pulledAt(thing);
    else if (!this.solved) this.refused(undefined, '= shaken');
  }

  protected override succeed(): void {
    this.rightGril.run(forever(rotateBy(5, 360)));
    this.scheduleOnce(() => this.showRightOn(), 1);
  }
}
