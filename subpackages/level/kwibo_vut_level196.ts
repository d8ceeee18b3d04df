/** Half an hour on the stove and still nothing but water: the rice stands before the hungry boy, and it is raw. Cook it. */
import { call, moveTo, node, part, wait } from '../../engine/index.ts';
import { Choice } from './kit/choice.ts';
import { isTap } from './kit/gestures.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { isWithin } from './kit/places.ts';

const GLIDE = 0.3;

export class kwibo_vut_level196 extends Choice {
  riceNode = part(kwibo_vut_TouchDragger);
  riceCookerNode = node();

  override onLoad(): void {
    const { riceNode, riceCookerNode: cooker } = this;
    const { node: rice } = riceNode;
    const start = rice.position;
    const isInside = () => isWithin(rice, cooker);
    rice.on('touch-end', touch => {
      if (isTap(touch)) this.react({ target: rice });
    });
    this.poll(0.1, () => {
      if (this.solved || riceNode.getMoveState() || rice.isMoving) return;
      if (!isInside()) {
        if (!rice.position.distance(start)) return;
        this.react({ target: rice });
        rice.run(moveTo(GLIDE, start));
        return;
      }
      this.solved = true;
      riceNode.stopMove();
      rice.run(moveTo(GLIDE, cooker.position));
      this.node.run(
        wait(GLIDE),
        call(() => this.showRight()),
      );
    });
  }
}
