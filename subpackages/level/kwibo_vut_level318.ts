/** A phone that sees nothing but faces longs for the ceiling. Lay the real one on its back. */
import { forever, moveBy, moveTo, node, vec, wait } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { onLift } from './kit/gestures.ts';

/** Seconds that the button must be held, and that the screen is lit then. */
const HELD = 1;
const LIT = 3;
/** How far the eye rolls when it looks up. */
const UP = vec(0, 24);

export class kwibo_vut_level318 extends TouchSetup {
  homeBtnNode = node();
  /** The screen, switched off. */
  blackNode = node();
  pupilNode = node();
  private holding = false;
  private lit = false;
  /** Seconds that the button has been held, or the screen lit. */
  private since = 0;

  override onLoad(): void {
    super.onLoad();
    this.onPose('FRONT', 0.5, () => this.win());
    this.pupilNode.run(forever(wait(2.5), moveBy(0.2, UP), wait(0.7), moveBy(0.2, UP.times(-1))));
    const { homeBtnNode: button } = this;
    const hold = () => {
      if (!this.lit) this.holding = true;
    };
    const lift = () => {
      if (this.lit) return;
      this.react({ target: button });
      this.holding = false;
      this.since = 0;
    };
    button.on('touch-start', hold);
    button.on('touch-move', hold);
    onLift(button, lift);
  }

  override update(dt: number): void {
    super.update(dt);
    if (this.solved || !(this.holding || this.lit)) return;
    this.since += dt;
    if (this.since <= (this.lit ? LIT : HELD)) return;
    this.since = 0;
    this.holding = false;
    this.lit = !this.lit;
    this.blackNode.active = !this.lit;
    if (this.lit) this.play(this.btnAudio);
  }

  /** The cross stands on the phone, which is offended. */
  protected override refuse(): void {
    super.refuse({});
  }

  protected override succeed(): void {
    this.pupilNode.stopAll();
    this.pupilNode.run(moveTo(0.2, UP));
    this.scheduleOnce(() => this.showRightOn(), 1);
  }
}
