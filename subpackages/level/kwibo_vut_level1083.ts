/**
 * A photo of four guests was shuffled like cards. Swipe the tiles until the banner can be read, and everybody stands under
 * it in one piece.
 */
import { hops } from './kit/motions.ts';
import { Tiles } from './kit/tiles.ts';

/** What one says who stands on another's legs: the lady's, the bear's, the man's or the penguin's. */
const BORROWED = ['裙子好紧！', '腿毛真长！', '谁的裤子？', '脚好冰！'];

export class kwibo_vut_level1083 extends Tiles {
  override columns = 4;
  /** Guests in one piece, wherever they stand. */
  private whole: number[] = [];
  /** Legs that somebody has remarked on; once is enough. */
  private readonly remarked = new Set<number>();

  /** Who has just been put together is glad of it. */
  protected override traded(): void {
    const { bagArray, columns, shown } = this;
    const before = this.whole;
    const top = shown.slice(0, columns);
    this.whole = top.filter((guest, column) =>
      bagArray.every((_, slot) => slot % columns !== column || shown[slot] === guest + slot - column),
    );
    const column = top.findIndex(guest => this.whole.includes(guest) && !before.includes(guest));
    if (column < 0) {
      this.remark();
      return;
    }
    for (let slot = column; slot < bagArray.length; slot += columns) bagArray[slot].children[0].run(hops(2, 14, 0.1));
    this.node.run(this.say(bagArray[column], '我齐了！'));
  }

  /** A face right above the legs of another guest has something to say. */
  private remark(): void {
    const { bagArray, columns, shown, remarked } = this;
    const isMixed = (piece: number, slot: number) => {
      const legs = shown[slot + columns];
      const isFace = piece > columns && piece <= 2 * columns;
      return isFace && legs > 2 * columns && legs !== piece + columns && !remarked.has(legs);
    };
    const slot = shown.findIndex(isMixed);
    if (slot < 0) return;
    const legs = shown[slot + columns];
    remarked.add(legs);
    this.node.run(this.say(bagArray[slot], BORROWED[legs - 2 * columns - 1]));
  }
}
