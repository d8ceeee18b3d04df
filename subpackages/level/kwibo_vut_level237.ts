/** Seven equal birds with price tags, and one is alive. Shake the phone, and so the tree: it flies up. */
import { call, jumpTo, node } from '../../engine/index.ts';
import { Choice } from './kit/choice.ts';
import { watchShaken } from './kit/gestures.ts';
import type { Answer } from './kit/marks.ts';

export class kwibo_vut_level237 extends Choice {
  /** The live bird among the others, and in the air. */
  btn2 = node();
  btn3 = node();
  tree = node();
  /** Whether a finger has shaken the tree. */
  private isShaken = watchShaken([]);

  override onLoad(): void {
    this.isShaken = watchShaken([this.tree]);
    this.watchPose('SHAKE', 0.2, () => this.flyUp());
  }

  /** Whoever shakes the tree with a finger is on the right way, and gets no cross. */
  override onBtn(answer: Answer | undefined, code: string | number): void {
    if (this.isShaken(answer?.target)) this.react(answer!);
    else super.onBtn(answer, code);
  }

  private flyUp(): void {
    this.solved = true;
    this.btn2.run(
      jumpTo(0.4, this.btn3.position, 100),
      call(() => {
        this.btn2.active = false;
        this.btn3.active = true;
        this.usePose(() => this.solve());
      }),
    );
  }
}
