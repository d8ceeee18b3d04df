/**
 * A lazy fisherman's plan: two days of fishing, three of rest. A digit that is put into the other line changes places with
 * the other digit, and so do the words.
 */
import { moveTo, type Node, node, scaleTo, together, wait } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { on } from './kit/motions.ts';
import { touch } from './kit/places.ts';

export class kwibo_vut_level256 extends ClickEvent {
  override hold = 2;
  override back = 0.1;
  two = node();
  three = node();
  /** What he does on so many days. */
  fishing = node();
  drying = node();
  fish = node();

  override onLoad(): void {
    super.onLoad();
    const { two, three, fishing, drying, fish } = this;
    this.exchanges(two, three, drying);
    this.exchanges(three, two, fishing);
    this.exchanges(fishing, drying, three);
    this.exchanges(drying, fishing, two);
    this.draggable(fish, () => {
      this.react({ target: fish });
      this.sendHome(fish);
    });
  }

  /** The piece changes places with its like in the other line, also when it is put on the rest of that line. */
  private exchanges(piece: Node, like: Node, rest: Node): void {
    this.draggable(piece, tapped => {
      if (tapped) this.react({ target: piece });
      if (touch(piece, like) || touch(piece, rest)) this.exchange(piece, like);
      else this.sendHome(piece);
    });
  }

  private exchange(piece: Node, like: Node): void {
    const become = (one: Node, other: Node) =>
      on(one, together(moveTo(0.3, this.homes.get(other)!), scaleTo(0.3, other.scale)));
    this.solve(together(become(piece, like), become(like, piece)), wait(0.2));
  }
}
