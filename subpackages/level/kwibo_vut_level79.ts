/** A fried egg, and nothing to turn it with. The phone is the pan: lay it on its face. */
import { node } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { hops, on } from './kit/motions.ts';
import { Inviting, shareGame } from './kit/share.ts';

export class kwibo_vut_level79 extends Inviting {
  eggNode = node();

  override onLoad(): void {
    super.onLoad();
    this.onPose('ADOWN', 0.6, () => this.solve());
  }

  /** Flicked up, the egg lands on the same side. */
  onEgg(): void {
    if (this.solved || this.eggNode.isMoving) return;
    this.play(this.btnAudio);
    this.node.run(on(this.eggNode, hops(1, 70, 0.18)), this.say(this.eggNode, '还是这面！'));
  }

  /** No friend turns the egg, so the answer is the same whether the game went out or not. */
  override onInvite(): void {
    if (this.solved) return;
    if (fw.isWX) this.play(this.btnAudio);
    const title = kwibo_vut_Common.getShareInfo(3)?.title ?? '你的智商够高吗？';
    shareGame(title, () => this.isGone || this.thank(false));
  }
}
