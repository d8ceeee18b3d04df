/** One gets what the other wants, and off he hops with it; the other one is after him. */
import { moveBy, type Node, node, sequence, together, vec, view, wait } from '../../../engine/index.ts';
import { ClickEvent } from '../frame/ClickEvent.ts';
import { hops, on, swap } from './motions.ts';

export class Chase extends ClickEvent {
  redBag = node();
  boy1 = node();
  girl1 = node();
  /** The two on the run. */
  boy2 = node();
  girl2 = node();

  override onLoad(): void {
    super.onLoad();
    this.belongs(this.redBag, this.boy1, () => this.elope());
  }

  private elope(): void {
    const { redBag, boy1, boy2, girl1, girl2 } = this;
    const dash = (runner: Node, sound?: () => void) =>
      on(runner, together(hops(10, 50, 0.15, sound), moveBy(1.5, vec(view.width, 0))));
    this.solve(
      swap([redBag, boy1], boy2),
      wait(0.2),
      together(dash(boy2, this.click), sequence(wait(0.2), swap(girl1, girl2), dash(girl2))),
    );
  }
}
