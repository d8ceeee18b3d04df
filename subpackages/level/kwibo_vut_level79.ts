/** A fried egg, and nothing to turn it with. The phone is the pan: lay it on its face. */
import { node } from '../../engine/index.ts';
import { hops, on } from './kit/motions.ts';
import { Inviting } from './kit/share.ts';

export class kwibo_vut_level79 extends Inviting {
  /** No friend turns the egg. */
  override alwaysThanks = true;
  eggNode = node();

  override onLoad(): void {
    super.onLoad();
    this.onPose('ADOWN', 0.6, () => this.solve());
  }

  /** Flicked up, the egg lands on the same side. */
  onEgg(): void {
    if (this.solved || this.eggNode.isMoving) return;
    this.play(this.btnAudio);
    this.node.run(on(this.eggNode, hops(1, 70, 0.18)), this.say(this.eggNode, '锅没翻，\n还是这面！'));
  }
}
