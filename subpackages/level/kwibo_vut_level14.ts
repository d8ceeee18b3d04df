/**
 * Four shapes at sea: a boat, its sail, and two who travel in it. The sail makes the boat a rectangle, and then somebody
 * has to row.
 */
import {
  ease,
  moveBy,
  moveTo,
  type Node,
  node,
  parts,
  repeat,
  rotateBy,
  type Vec,
  vec,
  wait,
} from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { onLift } from './kit/gestures.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { pulses } from './kit/motions.ts';

/** Where the sail fits, seen from the middle of the boat, and how near is near enough. */
const FIT = vec(77, 0);
const NEAR = 40;
/** Seconds until the two notice, and of a stroke. */
const NOTICED = 1.9;
const STROKE = 0.25;

export class kwibo_vut_level14 extends Level {
  /** Boat, box, circle, sail. */
  btnNode = parts(kwibo_vut_TouchDragger, 4);
  /** Outline of the finished rectangle. */
  squareNode = node();
  spoonNode = node();
  private guests: { shape: kwibo_vut_TouchDragger; seat: Vec }[] = [];

  private get boat(): Node {
    return this.btnNode[0].node;
  }

  override onLoad(): void {
    const [boat, box, circle, sail] = this.btnNode;
    const afloat = boat.node.position;
    this.goal(
      () =>
        !this.btnNode.some(shape => shape.getMoveState()) &&
        sail.node.position.distance(boat.node.position.plus(FIT)) <= NEAR,
      () => this.launch(afloat),
    );
    this.guests = [box, circle].map(shape => ({ shape, seat: shape.node.position.minus(afloat) }));
    for (const { shape, seat } of this.guests)
      onLift(shape.node, () => {
        if (this.solved) return;
        shape.node.run(moveTo(0.4, this.boat.position.plus(seat), ease.out));
        this.react({ target: shape.node });
      });
  }

  /** Who sits in the boat goes where it goes. */
  override update(dt: number): void {
    super.update(dt);
    for (const { shape, seat } of this.guests)
      if (!shape.getMoveState() && !shape.node.isMoving) shape.node.position = this.boat.position.plus(seat);
  }

  /** The two pieces join, and lie in the water again. */
  private launch(afloat: Vec): void {
    const { squareNode: square, spoonNode: spoon, boat } = this;
    for (const shape of this.btnNode) shape.stopMove();
    const row = repeat(3, moveBy(STROKE, vec(-24, 0), ease.out), wait(STROKE));
    const follow = (thing: Node, at = afloat) => thing.run(moveTo(0.25, at, ease.out), wait(NOTICED), row);
    follow(boat);
    follow(this.btnNode[3].node, afloat.plus(FIT));
    square.position = boat.position;
    square.active = true;
    square.run(pulses(2, 0.15, 1.08));
    follow(square);
    spoon.run(wait(NOTICED), repeat(3, rotateBy(STROKE, 40), rotateBy(STROKE, -40)));
  }
}
