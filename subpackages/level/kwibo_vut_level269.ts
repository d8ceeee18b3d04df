/** No alarm wakes the piglet. It snores through its nose: hold that shut for four seconds. */
import {
  call,
  fadeIn,
  fadeOut,
  forever,
  moveBy,
  moveTo,
  node,
  type Run,
  remove,
  scaleTo,
  together,
  vec,
  wait,
} from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { onHold } from './kit/gestures.ts';
import { on, swap } from './kit/motions.ts';

const HELD = 4;
/** How high the water stands when the piglet wakes. */
const FLOOD = -300;

export class kwibo_vut_level269 extends ClickEvent {
  /** Asleep, waking up, and awake. */
  head1 = node();
  head2 = node();
  head3 = node();
  nose = node();
  zzz = node();
  /** What it breathes out under water; copies of it rise while the nose is shut. */
  bubble = node();
  /** The sea of its dream; it fills the room. */
  water = node();
  private dream?: Run;
  private tide?: Run;
  private ebb = vec();

  override onLoad(): void {
    super.onLoad();
    const { head1, head2, head3, nose, zzz } = this;
    this.ebb = this.water.position;
    zzz.run(forever(scaleTo(1, 1.2), scaleTo(1, 1)));
    onHold(nose, {
      seconds: HELD,
      while: () => this.open,
      pressed: () => this.dive(),
      released: () => this.sleepOn(),
      done: () => {
        this.dream!.stop();
        this.solve(swap([head1, head2], head3));
      },
    });
  }

  private dive(): void {
    const { head2, water, zzz } = this;
    this.tide?.stop();
    this.tide = water.run(moveTo(HELD, vec(0, FLOOD)));
    zzz.active = false;
    head2.active = true;
    head2.opacity = 0;
    const wake = on(head2, wait(1.5), fadeIn(0.3));
    this.dream = this.node.run(
      together(
        wake,
        forever(
          wait(1),
          call(() => this.breathe()),
        ),
      ),
    );
  }

  private breathe(): void {
    const bubble = this.node.add(this.bubble.copy());
    bubble.active = true;
    bubble.run(together(moveBy(1.5, vec(0, 260)), fadeOut(1.5)), remove());
  }

  private sleepOn(): void {
    this.dream!.stop();
    this.tide!.stop();
    this.tide = this.water.run(moveTo(0.4, this.ebb));
    this.head2.active = false;
    this.zzz.active = true;
    this.node.run(this.say(this.head1, '差点憋醒……呼噜！'));
  }
}
