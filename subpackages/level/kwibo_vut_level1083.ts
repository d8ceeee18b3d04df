/**
 * A photo of four guests was shuffled like cards. Swipe the tiles until the banner can be read, and everybody stands under
 * it in one piece.
 */
import { hops } from './kit/motions.ts';
import { Tiles } from './kit/tiles.ts';

export class kwibo_vut_level1083 extends Tiles {
  override columns = 4;
  /** Guests in one piece, wherever they stand. */
  private whole: number[] = [];

  /** Who has just been put together is glad of it. */
  protected override traded(): void {
    const { bagArray, columns, shown } = this;
    const before = this.whole;
    const top = shown.slice(0, columns);
    this.whole = top.filter((guest, column) =>
      bagArray.every((_, slot) => slot % columns !== column || shown[slot] === guest + slot - column),
    );
    const column = top.findIndex(guest => this.whole.includes(guest) && !before.includes(guest));
    if (column < 0) return;
    for (let slot = column; slot < bagArray.length; slot += columns) bagArray[slot].children[0].run(hops(2, 14, 0.1));
    this.node.run(this.say(bagArray[column], '我齐了！'));
  }
}
