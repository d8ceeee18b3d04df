/** A car without wheels cannot get into the red circle, but its name in the question can: drag the word there. */
import { ease, moveTo, node, part, scaleTo, together } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { isAround } from './kit/places.ts';

/** How far from the middle of the circle the word may lie, in units. */
const NEAR = 70;

export class kwibo_vut_level13 extends Level {
  textNode = part(kwibo_vut_TouchDragger);
  redCircleNode = node();

  override onLoad(): void {
    const { textNode: word, redCircleNode: circle } = this;
    this.goal(
      () => !word.getMoveState() && isAround(word.node, circle, -NEAR, -NEAR),
      () => {
        word.stopMove();
        word.node.run(together(moveTo(0.3, circle.position, ease.out), scaleTo(0.3, 1.4, ease.out)));
      },
    );
  }
}
