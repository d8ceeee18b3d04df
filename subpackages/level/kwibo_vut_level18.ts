/** Seven loose digits and room for two: the largest number that they make is not 96, but two noughts side by side: ∞. */
import { ease, fadeIn, fadeOut, node, nodes, parts, scaleTo } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { isAround } from './kit/places.ts';

/** How far from the middle of its place a digit may lie, in units. */
const NEAR = 50;

export class kwibo_vut_level18 extends SingleLock {
  numNode = parts(kwibo_vut_TouchDragger, 7);
  /** The two places. */
  frameNode = nodes(2);
  /** What two noughts make. */
  infinityNode = node();

  /** The digits that lie in the places, from left to right. */
  private get placed() {
    return this.frameNode.flatMap(place => this.numNode.filter(({ node }) => isAround(node, place, -NEAR, -NEAR)));
  }

  protected override isRight(): boolean {
    const { placed } = this;
    return new Set(placed).size === 2 && placed.length === 2 && placed.every(({ node }) => node.pic === 'digit-0');
  }

  protected override solve(): void {
    for (const { node } of this.placed) node.run(fadeOut(0.2));
    for (const digit of this.numNode) digit.stopMove();
    this.infinityNode.active = true;
    this.infinityNode.run(fadeIn(0.2));
    this.infinityNode.run(scaleTo(0.4, 1, ease.backOut));
    super.solve();
  }
}
