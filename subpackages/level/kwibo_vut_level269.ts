/**
 * No alarm wakes the piglet. It snores through its nose: hold that shut for four seconds. The snore looks for somebody
 * else meanwhile, and finds the alarm clock.
 */
import { fadeIn, forever, moveTo, node, type Run, scaleTo, vec, wait } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { onHold } from './kit/gestures.ts';
import { swap } from './kit/motions.ts';

const HELD = 4;
/** Over the alarm clock. */
const THERE = vec(260, -30);

export class kwibo_vut_level269 extends ClickEvent {
  /** Asleep, waking up, and awake. */
  head1 = node();
  head2 = node();
  head3 = node();
  nose = node();
  zzz = node();
  private drifting?: Run;

  override onLoad(): void {
    super.onLoad();
    const { head1, head2, head3, nose, zzz } = this;
    const home = zzz.position;
    zzz.run(forever(scaleTo(1, 1.2), scaleTo(1, 1)));
    const drift = (seconds: number, to = home) => {
      this.drifting?.stop();
      this.drifting = zzz.run(moveTo(seconds, to));
    };
    onHold(nose, {
      seconds: HELD,
      while: () => this.open,
      pressed: () => {
        drift(HELD, THERE);
        head2.active = true;
        head2.opacity = 0;
        head2.run(wait(1.5), fadeIn(0.3));
      },
      released: () => {
        drift(0.4);
        head2.stopAll();
        head2.active = false;
        this.node.run(this.say(head1, '差点憋醒……呼噜！'));
      },
      done: () => this.solve(swap([head1, head2, zzz], head3)),
    });
  }
}
