/** A fried egg, and nothing to turn it with. The phone is the pan: lay it on its face. */
import { bus, fadeIn, fadeOut, hide, node, show, wait } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { hops, on } from './kit/motions.ts';
import { shareGame } from './kit/share.ts';

export class kwibo_vut_level79 extends FlagLock {
  /** What a friend answers; it helps nobody. */
  tipNode = node();
  eggNode = node();

  override onLoad(): void {
    this.onPose('ADOWN', 0.6, () => this.solve());
    bus.on('share1', () => this.showTip(), this);
  }

  onInvite(): void {
    if (this.solved) return;
    if (fw.isWX) this.play(this.btnAudio);
    const title = kwibo_vut_Common.getShareInfo(3)?.title ?? '你的智商够高吗？';
    shareGame(title, () => this.isGone || this.showTip());
  }

  /** Flicked up, the egg lands on the same side. */
  onEgg(): void {
    if (this.solved || this.eggNode.isMoving) return;
    this.play(this.btnAudio);
    this.node.run(on(this.eggNode, hops(1, 70, 0.18)), this.say(this.eggNode, '还是这面！'));
  }

  private showTip(): void {
    this.tipNode.stopAll();
    this.tipNode.run(show(), fadeIn(0.5), wait(2), fadeOut(0.5), hide());
  }
}
