/** A dark room. The lamp does nothing by itself: tap the switch on the wall. */
import { node, pic } from '../../engine/index.ts';
import { ShownLock } from './kit/hand.ts';

export class kwibo_vut_level8 extends ShownLock {
  override right = 4;
  override tips = [{ event: 'game_tip8' }];
  override swells = false;
  switchNode = node();
  lampNode = node();
  /** The wall and floor by lamplight. */
  lightNode = node();

  protected override get answerNode() {
    return this.switchNode;
  }

  protected override solve(): void {
    this.lightNode.active = true;
    this.lampNode.pic = pic('lamp-on');
    super.solve();
  }
}
