/** Seven equal birds with price tags, and one is alive. Shake the phone, and so the tree: it flies up. */
import { call, jumpTo, node, nodes } from '../../engine/index.ts';
import { Choice } from './kit/choice.ts';

export class kwibo_vut_level237 extends Choice {
  /** The live bird among the others, and in the air. */
  btn2 = node();
  btn3 = node();
  tree = node();
  /** All that sits in it. */
  btn = nodes(8);

  override onLoad(): void {
    const { tree, btn } = this;
    // Only a bird that is pulled out of it speaks for itself.
    this.onMovedByHand([tree, ...btn], (thing, { kind }) =>
      this.react({ target: kind === 'touch-cancel' ? thing : tree }),
    );
    this.watchPose('SHAKE', 0.2, () => this.flyUp());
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
