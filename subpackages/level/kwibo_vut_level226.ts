/** A sign says 不得不吃: no way round the broccoli. Take the second 不 off, and it says 不得吃, hands off. */
import { node, nodes, part } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { Choice } from './kit/choice.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { meet } from './kit/places.ts';

export class kwibo_vut_level226 extends Choice {
  /** The character that comes off. */
  testNodde = part(kwibo_vut_TouchDragger);
  /** The others, which sit fast. */
  btnNode = nodes();
  /** The board on which they hang. */
  actionNode = node();

  override onLoad(): void {
    const { testNodde: loose, actionNode: board } = this;
    const letGo = () => this.solved || this.refused(loose.node);
    loose.node.on('touch-end', letGo);
    this.goal(
      () => this.time > 0.2 && !loose.getMoveState() && !meet(loose.node, board),
      () => {
        loose.stopMove();
        loose.node.active = false;
        kwibo_vut_Common.addVibrate();
      },
      0,
    );
    // Who tries to pull off another one shakes it.
    for (const fast of this.btnNode) fast.on('touch-cancel', () => this.solved || this.refused(fast));
  }
}
