/** A phone cannot sleep, as it stands on its feet. Lay the real one on its back. */
import { node, rotateTo } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { onLift } from './kit/gestures.ts';

/** Seconds that the button must be held, and that the screen is lit then. */
const HELD = 1;
const LIT = 3;
/** How far the phone leans when it is pushed, in degrees. */
const TILT = 15;

export class kwibo_vut_level318 extends TouchSetup {
  homeBtnNode = node();
  /** The screen, switched off. */
  blackNode = node();
  phoneNode = node();
  /** Answers when the drawn phone is pushed. */
  faceNode = node();
  private holding = false;
  private lit = false;
  /** Seconds that the button has been held, or the screen lit. */
  private since = 0;

  override onLoad(): void {
    super.onLoad();
    this.onPose('FRONT', 0.5, () => this.win());
    const { homeBtnNode: button, phoneNode: phone } = this;
    this.onMovedByHand([phone], () => this.react({ target: this.faceNode }));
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
    phone.on('touch-move', ({ location, startLocation }) => {
      if (this.solved) return;
      const push = location.x - startLocation.x;
      phone.angle = Math.max(-TILT, Math.min(TILT, push / 8));
    });
    onLift(phone, () => this.solved || phone.run(rotateTo(0.2, 0)));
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

  /** The cross stands beside the phone, which is wider awake than before. */
  protected override refuse(): void {
    super.refuse({});
  }

  protected override succeed(): void {
    this.scheduleOnce(() => this.showRightOn(), 1);
  }
}
