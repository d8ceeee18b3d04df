/** A test with a 0 hangs in a clip, which hides the rest of the mark. Press the clip until it lets go. */
import { call, moveBy, node, vec } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { onLift, watchHeld } from './kit/gestures.ts';
import { onPinch } from './kit/pinch.ts';

/** Seconds for which the clip must be pressed, all in all. */
const OPENS = 1;
/** Seconds until it asks again to be held. */
const PATIENCE = 1.5;
/** How far its grips close, in degrees. */
const CLOSES = 26;

export class kwibo_vut_level233 extends FlagLock {
  override hold = 1.5;
  /** The clip and the test. */
  btn1 = node();
  btn2 = node();
  gripLeft = node();
  gripRight = node();
  private isPressed = () => false;
  private pressed = 0;
  /** When it last asked to be held itself. */
  private asked = -PATIENCE;

  override onLoad(): void {
    this.isPressed = watchHeld(this.btn1);
    onLift(this.btn1, () => this.solved || this.react({ target: this.btn1 }));
    // Two fingers that close beside it mean it, too.
    onPinch(this.btn1, ratio => {
      if (ratio >= 1 || this.isPressed() || this.time - this.asked < PATIENCE) return;
      this.asked = this.time;
      this.react({ target: this.btn1 });
    });
    // Whoever pulls at the test feels that it is held.
    this.btn2.on('touch-start', () => this.react({ target: this.btn2 }));
  }

  override update(dt: number): void {
    super.update(dt);
    if (this.solved) return;
    if (this.isPressed()) this.pressed += dt;
    this.close(this.isPressed() ? Math.min(1, 0.3 + this.pressed / OPENS) : 0);
    if (this.pressed > OPENS) this.letGo();
  }

  private close(share: number): void {
    this.gripLeft.angle = share * CLOSES;
    this.gripRight.angle = -share * CLOSES;
  }

  private letGo(): void {
    this.solved = true;
    this.play(this.btnAudio);
    this.btn2.run(
      moveBy(0.4, vec(0, -150)),
      call(() => this.showRight()),
    );
  }
}
