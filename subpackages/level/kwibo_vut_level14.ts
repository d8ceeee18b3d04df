/**
 * Four shapes at sea: a boat with a slanted bow, two who travel in it, and a shark's fin. The fin makes the boat a
 * rectangle, and shows who wore it.
 */
import { ease, moveTo, node, parts, type Vec, vec } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { onLift } from './kit/gestures.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { pulses } from './kit/motions.ts';

/** Where the fin fits, seen from the middle of the boat, and how near is near enough. */
const FIT = vec(77, 0);
const NEAR = 40;

export class kwibo_vut_level14 extends Level {
  /** Boat, box, circle, fin. */
  btnNode = parts(kwibo_vut_TouchDragger, 4);
  /** Outline of the finished rectangle. */
  squareNode = node();
  private guests: { shape: kwibo_vut_TouchDragger; seat: Vec }[] = [];

  private get fits(): boolean {
    const [boat, , , fin] = this.btnNode;
    return fin.node.position.distance(boat.node.position.plus(FIT)) <= NEAR;
  }

  override onLoad(): void {
    const [boat, box, circle, fin] = this.btnNode;
    const afloat = boat.node.position;
    this.goal(
      () => !this.btnNode.some(shape => shape.getMoveState()) && this.fits,
      () => this.launch(afloat),
    );
    onLift(fin.node, () => this.fits || this.react({ target: fin.node }));
    this.guests = [box, circle].map(shape => ({ shape, seat: shape.node.position.minus(afloat) }));
    for (const { shape, seat } of this.guests)
      onLift(shape.node, () => {
        if (this.solved) return;
        shape.node.run(moveTo(0.4, boat.node.position.plus(seat), ease.out));
        this.react({ target: shape.node });
      });
  }

  /** Who sits in the boat goes where it goes. */
  override update(dt: number): void {
    super.update(dt);
    for (const { shape, seat } of this.guests)
      if (!shape.getMoveState() && !shape.node.isMoving) shape.node.position = this.btnNode[0].node.position.plus(seat);
  }

  /** The two pieces join, and lie in the water again. */
  private launch(afloat: Vec): void {
    const { squareNode: square } = this;
    const [boat, , , fin] = this.btnNode;
    for (const shape of this.btnNode) shape.stopMove();
    square.position = boat.node.position;
    square.active = true;
    square.run(pulses(2, 0.15, 1.08));
    for (const part of [boat.node, square]) part.run(moveTo(0.25, afloat, ease.out));
    fin.node.run(moveTo(0.25, afloat.plus(FIT), ease.out));
  }
}
