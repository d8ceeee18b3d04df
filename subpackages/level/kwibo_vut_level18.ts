/** Seven loose digits and room for two: the largest number that they make is not 96, but two noughts side by side: ∞. */
import { ease, fadeIn, fadeOut, moveTo, type Node, node, nodes, parts, scaleTo, type Vec } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';
import { isTap, onLift } from './kit/gestures.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { isAround } from './kit/places.ts';

/** How far from the middle of a place a digit may be let go, in units. */
const REACH = { x: 72, y: 100 };

export class kwibo_vut_level18 extends SingleLock {
  numNode = parts(kwibo_vut_TouchDragger, 7);
  /** The two places. */
  frameNode = nodes(2);
  /** What two noughts make. */
  infinityNode = node();
  /** The digit in each place. */
  private lying: (Node | undefined)[] = [];
  private readonly homes = new Map<Node, Vec>();

  override onLoad(): void {
    this.numNode.forEach(({ node: digit }, i) => {
      this.homes.set(digit, digit.position);
      digit.on('touch-start', () => digit.toFront());
      onLift(digit, touch => {
        if (this.solved) return;
        this.lay(digit);
        // Everybody tries to turn the 6 into a 9. The others want to be carried, until they lie in their place.
        const wants = i === 5 || !this.lying.includes(digit);
        if (wants && isTap(touch)) this.react({ target: digit });
      });
    });
  }

  /** A digit that is let go on a place settles there, and sends home the one that lay there before. */
  private lay(digit: Node): void {
    this.lying = this.frameNode.map((_, i) => (this.lying[i] === digit ? undefined : this.lying[i]));
    const place = this.frameNode.findIndex(frame => isAround(digit, frame, -REACH.x, -REACH.y));
    if (place < 0) return;
    const before = this.lying[place];
    before?.run(moveTo(0.25, this.homes.get(before)!, ease.out));
    this.lying[place] = digit;
    digit.run(moveTo(0.1, this.frameNode[place].position, ease.out));
  }

  protected override isRight(): boolean {
    return this.frameNode.every((_, i) => this.lying[i]?.pic === 'digit-0');
  }

  protected override solve(): void {
    for (const digit of this.lying) digit?.run(fadeOut(0.2));
    for (const digit of this.numNode) {
      digit.stopMove();
      // Whoever still lies about makes room for the answer.
      if (!this.lying.includes(digit.node)) digit.node.run(moveTo(0.25, this.homes.get(digit.node)!, ease.out));
    }
    this.infinityNode.active = true;
    this.infinityNode.run(fadeIn(0.2));
    this.infinityNode.run(scaleTo(0.4, 1, ease.backOut));
    super.solve();
  }
}
