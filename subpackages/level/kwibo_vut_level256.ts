/** A lazy fisherman's plan: two days of fishing, three of rest. Put one digit on the other, and they change places. */
import { moveTo, type Node, node, scaleTo, together, wait } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { on } from './kit/motions.ts';
import { touch } from './kit/places.ts';

export class kwibo_vut_level256 extends ClickEvent {
  override hold = 2;
  override back = 0.1;
  /** The digits, each with its figure as first child. */
  two = node();
  three = node();

  override onLoad(): void {
    super.onLoad();
    const { two, three } = this;
    for (const digit of [two, three])
      this.draggable(digit, tapped => {
        if (tapped) this.react({ target: digit });
        if (touch(two, three.children[0])) this.exchange();
        else for (const each of [two, three]) this.sendHome(each);
      });
  }

  private exchange(): void {
    const { two, three } = this;
    const become = (digit: Node, other: Node) =>
      on(digit, together(moveTo(0.3, this.homes.get(other)!), scaleTo(0.3, other.scale)));
    this.solve(together(become(two, three), become(three, two)), wait(0.2));
  }
}
