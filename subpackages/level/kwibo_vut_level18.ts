/** Seven loose digits and room for two: the largest number that they make is not 96, but two noughts side by side: ∞. */
import { ease, fadeIn, fadeOut, type Node, node, nodes, parts, scaleTo } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';
import { onLift } from './kit/gestures.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { isAround } from './kit/places.ts';

/** How far from the middle of its place a digit may lie, in units. */
const NEAR = 50;
/** A finger that goes less than this has tapped. */
const TAP = 5;

export class kwibo_vut_level18 extends SingleLock {
  numNode = parts(kwibo_vut_TouchDragger, 7);
  /** The two places. */
  frameNode = nodes(2);
  /** What two noughts make. */
  infinityNode = node();

  /** Everybody tries to turn the 6 into a 9. */
  override onLoad(): void {
    const six = this.numNode[5].node;
    onLift(six, ({ location, startLocation }) => {
      if (location.distance(startLocation) < TAP) this.react({ target: six });
    });
  }

  private digitsIn(place: Node) {
    return this.numNode.filter(digit => isAround(digit.node, place, -NEAR, -NEAR));
  }

  protected override isRight(): boolean {
    return this.frameNode.every(place => {
      const [digit, ...more] = this.digitsIn(place);
      return digit?.node.pic === 'digit-0' && !more.length;
    });
  }

  protected override solve(): void {
    for (const { node } of this.frameNode.flatMap(place => this.digitsIn(place))) node.run(fadeOut(0.2));
    for (const digit of this.numNode) digit.stopMove();
    this.infinityNode.active = true;
    this.infinityNode.run(fadeIn(0.2));
    this.infinityNode.run(scaleTo(0.4, 1, ease.backOut));
    super.solve();
  }
}
