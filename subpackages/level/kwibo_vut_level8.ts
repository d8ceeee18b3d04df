/**
 * A horned monster with glowing eyes stands in a dark room. The switch on the wall has long been broken; pull the cord
 * of the lamp: it is dad, who wanted a snack.
 */
import { node, pic } from '../../engine/index.ts';
import { ShownLock } from './kit/hand.ts';

export class kwibo_vut_level8 extends ShownLock {
  override right = 4;
  override tips = [{ event: 'game_tip8' }];
  override swells = false;
  lampNode = node();
  /** The cord of the lamp. */
  switchNode = node();
  /** The room and dad by lamplight. */
  lightNode = node();

  protected override get shownNode() {
    return this.switchNode;
  }

  protected override solve(): void {
    this.lightNode.active = true;
    this.lampNode.pic = pic('lamp-on');
    super.solve();
  }
}
