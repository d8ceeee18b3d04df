/** A grandmother's portrait, and somewhere in it the girl that she was. Hold the phone upside down: there she is. */
import { type Node, node } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { watchShaken } from './kit/gestures.ts';
import type { Answer } from './kit/marks.ts';

export class kwibo_vut_level238 extends FlagLock {
  portrait = node();
  /** Whether a finger wanted to turn the portrait. */
  private isTurned = watchShaken([]);

  override onLoad(): void {
    this.isTurned = watchShaken([this.portrait]);
    this.onPose('HANDSTAND', 1, () => this.solve());
  }

  /** Whoever turns the portrait with a finger is on the right way, and gets no cross. */
  override onBtn(answer: Answer | undefined, code: string | number): void {
    if (this.isTurned(answer?.target)) this.pulledAt(this.portrait);
    else super.onBtn(answer, code);
  }

  override pulledAt(thing: Node): void {
    if (thing !== this.portrait) super.pulledAt(thing);
    else if (!this.solved) this.node.run(this.say(thing, '挂得很牢，\n画转不动！'));
  }
}
