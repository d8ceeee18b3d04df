/**
 * A lazy fisherman: three days of rest, two of fishing, says the question. One fish feeds the cat for a day; put one digit of
 * the question on the other, and they change places.
 */
import { moveTo, type Node, node, together, wait } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { on } from './kit/motions.ts';
import { touch } from './kit/places.ts';

export class kwibo_vut_level256 extends ClickEvent {
  override hold = 2;
  override back = 0.1;
  two = node();
  three = node();
  fish = node();

  override onLoad(): void {
    super.onLoad();
    const { two, three, fish } = this;
    for (const digit of [two, three])
      this.draggable(digit, () => {
        if (touch(two, three)) this.exchange();
        else {
          this.refused(digit);
          this.sendHome(digit);
        }
      });
    this.draggable(fish, () => {
      this.react({ target: fish });
      this.sendHome(fish);
    });
  }

  private exchange(): void {
    const { two, three, homes } = this;
    const become = (one: Node, other: Node) => on(one, moveTo(0.3, homes.get(other)!));
    this.solve(together(become(two, three), become(three, two)), wait(0.2));
  }
}
