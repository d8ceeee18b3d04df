/** Two of five wooden shapes make a pentagon, and the star is none of them: a box under a flat roof has five corners. */
import { moveTo, node } from '../../engine/index.ts';
import { meet } from './kit/places.ts';
import { Shapes } from './kit/shapes.ts';

/** How far below the triangle the box has its place. */
const BELOW = 78;

export class kwibo_vut_level228 extends Shapes {
  /** The box, whose first part is its upper edge, and the triangle. */
  btn1 = node();
  btn2 = node();
  /** The lower edge of the triangle. */
  actionNode = node();

  override onLoad(): void {
    super.onLoad();
    this.goal(
      () => this.time > 0.2 && meet(this.btn1.children[0], this.actionNode),
      () => {
        this.stopAll();
        this.btn2.toFront();
        this.btn1.run(moveTo(0.3, this.btn2.position.plus(0, -BELOW)));
      },
      0,
    );
  }
}
