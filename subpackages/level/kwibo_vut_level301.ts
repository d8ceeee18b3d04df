/** Press the red button five times; but no button is red. It hides under the big one, and is somebody's nose. */
import { node, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import type { Answer } from './kit/marks.ts';
import { playArea } from './kit/ways.ts';

/** What it says to each press. */
const CRIES = ['痒……', '好痒……', '阿……', '阿——', '阿嚏！'];

export class kwibo_vut_level301 extends TouchSetup {
  override rightAt = vec(135, -210);
  /** The big button. */
  okBtnNode = node();
  private countNum = 0;

  override onLoad(): void {
    super.onLoad();
    this.setUpTouch(this.okBtnNode, 1, { way: playArea() });
  }

  override onBtn(answer: Answer, code: string | number): void {
    if (+code === this.right && !this.solved) {
      this.play(this.btnAudio);
      if (answer.target) answer.target.text = CRIES[this.countNum];
      this.finished = ++this.countNum >= CRIES.length;
      if (!this.finished) return;
    }
    super.onBtn(answer, code);
  }

  /** Nothing but pressing solves this one. */
  protected override solveByItself(): void {}
}
