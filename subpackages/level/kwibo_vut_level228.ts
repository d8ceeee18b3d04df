/**
 * Two of five shapes make a pentagon. The halves of a magnet with five sides would, but they repel each other; a letter
 * under a flat piece of cheese has five corners.
 */
import { call, moveTo, node, nodes, vec, wait } from '../../engine/index.ts';
import { onLift } from './kit/gestures.ts';
import { meet } from './kit/places.ts';
import { Shapes } from './kit/shapes.ts';

/** How far below the cheese the letter has its place. */
const BELOW = 78;
/** Where the house stands in the end. */
const PLOT = vec(0, -60);
/** How far apart the halves of the magnet would lie if it were whole, and how near to that they must be let go, in units. */
const APART = 120;
const REACH = 80;
/** A finger that has gone less than this has tapped a half, in units. */
const TAP = 10;

export class kwibo_vut_level228 extends Shapes {
  /** The letter, whose first part is its upper edge, and the cheese. */
  btn1 = node();
  btn2 = node();
  /** The lower edge of the cheese. */
  actionNode = node();
  /** The left and the right half of the magnet. */
  halfNode = nodes();

  override onLoad(): void {
    super.onLoad();
    this.goal(
      () => this.time > 0.2 && meet(this.btn1.children[0], this.actionNode),
      () => {
        this.stopAll();
        this.btn2.toFront();
        this.btn1.run(moveTo(0.3, this.btn2.position.plus(0, -BELOW)));
        this.btn2.run(wait(0.35), moveTo(0.25, PLOT));
      },
      0,
    );
    this.repel();
    // The right two, but no house yet.
    for (const piece of [this.btn1, this.btn2])
      onLift(piece, ({ location, startLocation }) => {
        const moved = location.distance(startLocation) >= TAP;
        if (!this.solved && moved && meet(this.btn1, this.btn2)) this.react({ target: piece });
      });
  }

  /** Halves that are let go side by side all but join, and fly apart again. */
  private repel(): void {
    const [left, right] = this.halfNode;
    const homes = this.halfNode.map(half => half.position);
    for (const half of this.halfNode) {
      const place = () => (half === left ? right.position.plus(-APART, 0) : left.position.plus(APART, 0));
      half.on('touch-start', () => {
        half.headingFor = undefined;
      });
      onLift(half, ({ location, startLocation }) => {
        if (this.solved || location.distance(startLocation) < TAP || half.position.distance(place()) > REACH) return;
        half.run(
          moveTo(0.15, place()),
          call(() => {
            this.react({ target: half });
            this.halfNode.forEach((each, i) => {
              if (!this.solved) each.run(moveTo(0.25, homes[i]));
            });
          }),
        );
      });
    }
  }
}
