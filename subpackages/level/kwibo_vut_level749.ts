/** A necklace without a stone. Shake the phone until she sees stars, set one into it, and give it to her. */
import { call, node, pic } from '../../engine/index.ts';
import { act, drop, StateMachine } from './frame/StateMachine.ts';
import { on, swap, sways } from './kit/motions.ts';

export class kwibo_vut_level749 extends StateMachine {
  /** The necklace, without and with the star. */
  necklackNode1 = node();
  necklackNode2 = node();
  dizzyNode = node();
  mermaidNode = node();
  endNode = node();
  /** What she tells of her last dizziness. */
  claim = node();

  protected override steps() {
    const { necklackNode1: bare, necklackNode2: necklace, dizzyNode: star, mermaidNode: mermaid, endNode: end } = this;
    return [
      act(
        swap(this.claim, star),
        call(() => {
          mermaid.find('face')!.pic = pic('noto:face-with-spiral-eyes');
        }),
        this.say(mermaid, '又晕了……', 1.5, 'left'),
        on(mermaid, sways(4, 14, 0.08)),
      ),
      drop(star, bare, call(this.click), swap([star, bare], necklace)),
      drop(necklace, mermaid, swap([necklace, mermaid], end)),
    ];
  }

  override onLoad(): void {
    super.onLoad();
    this.onMovedByHand(
      [this.mermaidNode],
      () => this.react({ target: this.claim }),
      () => !this.state,
    );
    const seeStars = () => this.take(0);
    this.onPose('SHAKE', 0.2, seeStars);
    this.shortcut(() => {
      if (this.solved) return;
      this.state = 0;
      this.usePose(seeStars);
    });
  }
}
