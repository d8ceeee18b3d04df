/** Too much fever to be believed, and mother is coming. A finger only heats it up: shake it down, with the phone. */
import { moveBy, node, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';

/** Height of the bar at rest, and where it ends, in units. */
const FEVER = 130;
const TOP = 240;
/** Way of the slippers with each wrong answer, and how often they can go it. */
const STEP = vec(24, -34);
const STEPS = 4;
/** A finger that goes up and down further than this swings the thermometer, in units. */
const SWING = 80;

export class kwibo_vut_level337 extends TouchSetup {
  override rightAt = vec(200, -50);
  /** The thermometer's bar. */
  rightGril = node();
  /** At the end of the bar, as if one could push it back. */
  knobNode = node();
  /** Mother's. */
  slippersNode = node();
  private pressed = false;
  private steps = 0;
  /** How far the finger has gone up and down. */
  private swung = 0;

  override onLoad(): void {
    super.onLoad();
    this.onPose('SHAKE', 0.2, () => this.win());
    const thermometer = this.rightGril.parent!;
    thermometer.on('touch-start', () => {
      this.pressed = !this.solved;
      this.swung = 0;
    });
    thermometer.on('touch-move', ({ delta }) => {
      this.swung += Math.abs(delta.y);
    });
    this.setUpTouch(thermometer, this.right, { lifted: () => this.letGo() });
  }

  override update(dt: number): void {
    super.update(dt);
    const { rightGril: bar } = this;
    if (this.solved) return;
    bar.height = Math.min(TOP, Math.max(FEVER, bar.height + (this.pressed ? 1 : -1)));
    this.knobNode.y = bar.height;
    if (bar.height >= TOP) this.letGo();
  }

  private letGo(): void {
    if (!this.pressed) return;
    this.pressed = false;
    this.onBtn({ target: this.rightGril.parent }, this.right);
  }

  protected override refused(thing = this.node): void {
    // Swinging is right, but not on the screen.
    if (this.swung > SWING) super.refused(undefined, '= swung');
    else super.refused(thing);
    if (this.steps++ < STEPS) this.slippersNode.run(moveBy(0.3, STEP));
  }

  protected override succeed(): void {
    this.rightGril.active = false;
    this.scheduleOnce(() => this.showRightOn(), 1);
  }
}
