/** Half an hour on the stove and still nothing but water: the rice stands before the hungry boy, and it is raw. Cook it. */
import { call, moveTo, node, part, wait } from '../../engine/index.ts';
import { Choice } from './kit/choice.ts';
import { isTap } from './kit/gestures.ts';
import { homing } from './kit/homing.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { isWithin } from './kit/places.ts';

const GLIDE = 0.3;

export class kwibo_vut_level196 extends Choice {
  riceNode = part(kwibo_vut_TouchDragger);
  riceCookerNode = node();

  override onLoad(): void {
    const { riceNode, riceCookerNode: cooker } = this;
    const { node: rice } = riceNode;
    const answer = () => this.react({ target: rice });
    rice.on('touch-end', touch => isTap(touch) && answer());
    const cooks = () => {
      if (!isWithin(rice, cooker)) return false;
      this.solved = true;
      riceNode.stopMove();
      rice.run(moveTo(GLIDE, cooker.position));
      this.node.run(
        wait(GLIDE),
        call(() => this.showRight()),
      );
      return true;
    };
    this.poll(0.1, homing(riceNode, GLIDE, cooks, answer));
  }
}
