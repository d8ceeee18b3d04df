/** Four shapes and a rectangle to make. Nobody said with all of them: the triangle completes the trapezium. */
import { ease, fadeIn, moveTo, node, parts, vec } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';

/** Where the triangle fits, seen from the middle of the trapezium, and how near is near enough. */
const FIT = vec(77, 0);
const NEAR = 40;

export class kwibo_vut_level14 extends Level {
  /** Trapezium, box, circle, triangle. */
  btnNode = parts(kwibo_vut_TouchDragger, 4);
  /** Outline of the finished rectangle. */
  squareNode = node();

  override onLoad(): void {
    const [trapezium, , , triangle] = this.btnNode;
    const place = () => trapezium.node.position.plus(FIT);
    this.goal(
      () => !this.btnNode.some(shape => shape.getMoveState()) && triangle.node.position.distance(place()) <= NEAR,
      () => {
        for (const shape of this.btnNode) shape.stopMove();
        triangle.node.run(moveTo(0.15, place(), ease.out));
        this.rightNode.position = trapezium.node.position.plus(150, -130);
        this.squareNode.position = trapezium.node.position;
        this.squareNode.active = true;
        this.squareNode.run(fadeIn(0.3));
      },
    );
  }
}
