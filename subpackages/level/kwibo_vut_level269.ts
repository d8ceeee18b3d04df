/** No alarm wakes the piglet. It snores through its nose: hold that shut for four seconds. */
import {
  call,
  fadeIn,
  fadeOut,
  forever,
  moveBy,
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

export class kwibo_vut_level269 extends ClickEvent {
  /** Asleep, waking up, and awake. */
  head1 = node();
  head2 = node();
  head3 = node();
  nose = node();
  zzz = node();
  /** What it breathes out under water; copies of it rise while the nose is shut. */
  bubble = node();
  private dream?: Run;

  override onLoad(): void {
    super.onLoad();
    const { head1, head2, head3, nose, zzz } = this;
    zzz.run(forever(scaleTo(1, 1.2), scaleTo(1, 1)));
    onHold(nose, {
      seconds: 4,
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
    const { head2, zzz } = this;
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
    this.head2.active = false;
    this.zzz.active = true;
  }
}
