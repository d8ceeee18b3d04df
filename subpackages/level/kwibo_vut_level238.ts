/** A grandmother's portrait, and somewhere in it the girl that she was. Hold the phone upside down: there she is. */
import { node } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';

export class kwibo_vut_level238 extends FlagLock {
  portrait = node();

  override onLoad(): void {
    this.onPose('HANDSTAND', 1, () => this.solve());
    this.onMovedByHand([this.portrait], portrait => this.node.run(this.say(portrait, '挂得很牢，\n画转不动！')));
  }
}
