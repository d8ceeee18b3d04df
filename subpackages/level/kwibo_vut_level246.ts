/** What makes a girl run after a boy? Not diamonds: he gets her red bag, and off he hops with it. */
import { call, moveBy, type Node, node, vec, view, wait } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { hops, swap } from './kit/motions.ts';
import { touch } from './kit/places.ts';

export class kwibo_vut_level246 extends ClickEvent {
  redBag = node();
  boy1 = node();
  girl1 = node();
  /** The two on the run. */
  boy2 = node();
  girl2 = node();

  override onLoad(): void {
    super.onLoad();
    this.draggable(this.redBag, () => {
      if (touch(this.redBag, this.boy1)) this.elope();
      else this.miss(this.redBag);
    });
  }

  private elope(): void {
    const { redBag, boy1, boy2, girl1, girl2 } = this;
    const dash = (runner: Node, sound?: () => void) =>
      call(() => {
        runner.run(hops(10, 50, 0.15, sound));
        runner.run(moveBy(1.5, vec(view.width, 0)));
      });
    redBag.active = false;
    this.solve(
      swap(boy1, boy2),
      wait(0.2),
      dash(boy2, this.click),
      wait(0.2),
      swap(girl1, girl2),
      dash(girl2),
      wait(3),
    );
  }
}
