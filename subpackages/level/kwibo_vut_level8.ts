/** A monster with glowing eyes sits in a dark room, and the way out is lit. Switch on the light: it is a teddy bear. */
import { node, pic } from '../../engine/index.ts';
import { ShownLock } from './kit/hand.ts';

export class kwibo_vut_level8 extends ShownLock {
  override right = 4;
  override tips = [{ event: 'game_tip8' }];
  override swells = false;
  switchNode = node();
  lampNode = node();
  /** The room and the bear by lamplight. */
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
