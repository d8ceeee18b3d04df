/**
 * Old Wang is still on his way, and shall be first. Carried onto the podium he is nobody there, and runs back. His name is
 * quicker: it goes from the question to the blank plate.
 */
import { moveTo, node, part, vec } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { Choice } from './kit/choice.ts';
import { onLift } from './kit/gestures.ts';
import { homing } from './kit/homing.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { meet } from './kit/places.ts';

/** Where the name stands on the plate. */
const PLATE = vec(15, 138);

export class kwibo_vut_level255 extends Choice {
  override hold = 1.5;
  testNodde = part(kwibo_vut_TouchDragger);
  actionNode = node();
  wang = part(kwibo_vut_TouchDragger);

  override onLoad(): void {
    const { testNodde: name, wang } = this;
    const isThere = () => meet(name.node.children[0], this.actionNode);
    onLift(name.node, () => this.solved || isThere() || this.react({ target: name.node }));
    const look = homing(name, 0.15, () => isThere() && this.arrive());
    this.poll(0.3, look);
    const runBack = homing(wang, 0.6, () => this.solved);
    this.poll(0.8, runBack);
  }

  private arrive(): true {
    const name = this.testNodde;
    name.stopMove();
    this.wang.stopMove();
    kwibo_vut_Common.addVibrate();
    name.node.run(moveTo(0.3, PLATE));
    this.solve();
    return true;
  }
}
