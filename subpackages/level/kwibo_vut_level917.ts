/** The heroine enters, and her long hair just hangs. Push the set to the right: there stands the wind machine. Switch it on. */
import { call, forever, moveBy, moveTo, node, place, vec, wait } from '../../engine/index.ts';
import { swap } from './kit/motions.ts';
import { Strip } from './kit/strip.ts';

export class kwibo_vut_level917 extends Strip {
  /** The wind machine, off and on. */
  fanNode1 = node();
  fanNode2 = node();
  /** She, without wind and with. */
  girlNode1 = node();
  girlNode2 = node();
  boardNode = node();
  skirtNode = node();
  /** Drifts in now and then, from where the wind would come. */
  leafNode = node();

  override onLoad(): void {
    super.onLoad();
    for (const piece of [this.boardNode, this.skirtNode]) this.draggable(piece);
    const { leafNode: leaf } = this;
    leaf.run(forever(wait(2), moveBy(1.2, vec(230, -60)), moveBy(1.2, vec(170, -130)), wait(1), place(leaf.position)));
  }

  onClickFan(): void {
    if (!this.open) return;
    const { fanNode1, fanNode2, girlNode1, girlNode2 } = this;
    this.click();
    this.solve(
      swap([fanNode1, girlNode1], [fanNode2, girlNode2]),
      wait(0.5),
      call(this.click),
      call(() => {
        girlNode2.run(moveTo(0.1, vec()));
        fanNode2.run(moveTo(0.1, vec(this.bands.fanNode2[1], fanNode2.y)));
      }),
    );
  }
}
