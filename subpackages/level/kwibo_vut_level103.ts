/** A clock at nine whose battery was borrowed. In three hours it will still be nine. */
import { type Node, type Vec, vec } from '../../engine/index.ts';
import { TrapCounter } from './kit/counter.ts';
import { stamp } from './kit/marks.ts';

/** From the middle of the clock to its cross, which leaves the slip of paper free. */
const ASIDE = vec(110, 100);

export class kwibo_vut_level103 extends TrapCounter {
  override number = '9';

  override playFlaseaction(): void {
    if (this.open) this.cross(this.wrongNode1, this.node.placeOf(this.img!).plus(ASIDE), this.img);
  }

  protected override refuse(): void {
    this.cross(this.wrongNode, this.wrongNode.position);
  }

  /** Each wrong answer gets a cross of its own, and play goes on at once. */
  private cross(mark: Node, at: Vec, thing?: Node): void {
    const cross = stamp(mark, this.node, at);
    this.refused(thing);
    this.showWrong(cross, () => cross.destroy());
  }
}
