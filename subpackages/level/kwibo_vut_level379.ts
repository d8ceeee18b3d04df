/** A penguin beside a sign 北极: but it lives here, and so do the others. It is the sign that has to leave the picture. */
import { moveTo, node, vec, view } from '../../engine/index.ts';
import { PushedOut } from './kit/pushedOut.ts';
import { framed } from './kit/ways.ts';

/** So many of them let themselves be led away, and are soon back; the next ones do not move. */
const MOVABLE = 2;

export class kwibo_vut_level379 extends PushedOut {
  override rightAt = vec(220, -200);
  /** Comes for his sign, all the way from the North Pole. */
  bearNode = node();

  override onLoad(): void {
    super.onLoad();
    this.bagArray.slice(0, -1).forEach((native, i) => {
      this.setUpTouch(native, 1, {
        way: i < MOVABLE ? framed(native) : undefined,
        slack: 0,
        lifted: () => this.onBtn({ target: native }, 1),
        back: i < MOVABLE ? 0.5 : undefined,
      });
    });
  }

  /** The bear comes in on the other side. */
  protected override ending(): void {
    const { bearNode: bear, bagArray } = this;
    const { position: place } = bear;
    const side = Math.sign(bagArray.at(-1)!.x) || 1;
    bear.position = vec(-side * (view.width / 2 + bear.width), place.y);
    bear.active = true;
    bear.run(moveTo(0.6, place));
    super.ending();
  }
}
