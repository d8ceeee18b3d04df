/**
 * Four shapes and a rectangle to make. Two of them have only come to watch: the triangle completes the trapezium,
 * and the rectangle is a television.
 */
import { ease, fadeIn, moveTo, node, parts, vec, wait } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { onLift } from './kit/gestures.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';

/** Where the triangle fits, seen from the middle of the trapezium, and how near is near enough. */
const FIT = vec(77, 0);
const NEAR = 40;
/** Where the television stands at the end, and those who watch it. */
const STAGE = vec(0, 155);
const SEATS = { box: vec(150, -190), circle: vec(-150, -190) };

export class kwibo_vut_level14 extends Level {
  /** Trapezium, box, circle, triangle. */
  btnNode = parts(kwibo_vut_TouchDragger, 4);
  /** Outline of the finished rectangle. */
  squareNode = node();

  override onLoad(): void {
    const [trapezium, box, circle, triangle] = this.btnNode;
    const place = () => trapezium.node.position.plus(FIT);
    this.goal(
      () => !this.btnNode.some(shape => shape.getMoveState()) && triangle.node.position.distance(place()) <= NEAR,
      () => this.switchOn(),
    );
    for (const { node: guest } of [box, circle]) {
      const seat = guest.position;
      onLift(guest, () => {
        if (this.solved) return;
        guest.run(moveTo(0.4, seat, ease.out));
        this.react({ target: guest });
      });
    }
  }

  /** The two pieces join and stand where everybody can see them. */
  private switchOn(): void {
    const [trapezium, box, circle, triangle] = this.btnNode;
    const { squareNode: square } = this;
    for (const shape of this.btnNode) shape.stopMove();
    triangle.node.run(moveTo(0.15, trapezium.node.position.plus(FIT), ease.out));
    square.position = trapezium.node.position;
    square.active = true;
    square.run(fadeIn(0.3));
    const goTo = (thing: typeof square, to = STAGE) => thing.run(wait(0.2), moveTo(0.4, to, ease.smooth));
    goTo(trapezium.node);
    goTo(triangle.node, STAGE.plus(FIT));
    goTo(square);
    goTo(box.node, SEATS.box);
    goTo(circle.node, SEATS.circle);
  }
}
