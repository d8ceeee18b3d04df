/** A computer sleeps, and its mouse shall be shaken. The cable leads out of the picture: the phone is the mouse. */
import { node, nodes, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';

export class kwibo_vut_level383 extends TouchSetup {
  override rightAt = vec(25, -30);
  /** The computer, asleep and awake. */
  mouseSprite = node();
  mouseSpriteFrame = nodes(2);
  /** The animal. */
  mouse = node();
  cable = node();
  room = node();

  override onLoad(): void {
    super.onLoad();
    // Shaking is right, but this is no computer's mouse.
    this.onMovedByHand([this.mouse], () => this.refused(undefined, '= shaken'));
    this.onMovedByHand([this.mouseSprite, this.room], () => this.react({ target: this.cable }));
    this.onPose('SHAKE', 0.2, () => this.win());
  }

  protected override succeed(): void {
    const [asleep, awake] = this.mouseSpriteFrame;
    asleep.active = false;
    awake.active = true;
    this.scheduleOnce(() => this.showRightOn(), 0.5);
  }
}
