/** His day, in its order: he gets up, works, plays with his phone, goes to bed … and there he takes the phone again. */
import { node, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import type { Answer } from './kit/marks.ts';

/** Where the numbers of the steps go. */
const PLACES = [vec(-203, 100), vec(238, 100), vec(245, -202), vec(-81, -174), vec(53, -202)];

export class kwibo_vut_level347 extends TouchSetup {
  override rightAt = vec(25, -50);
  /** Copied for each number, and what holds them. */
  numNode = node();
  numBox = node();
  /** The answer codes in their order. */
  private readonly clickArray = [1, 2, 4, 3, 4];
  private countNum = 0;

  override onBtn(answer: Answer, code: string | number): void {
    if (this.solved) return;
    if (+code !== this.clickArray[this.countNum]) {
      this.refuse(answer);
      return;
    }
    this.createNum(this.countNum++);
    this.play(this.btnAudio);
    this.refused(undefined, `= ${this.countNum}`);
    if (this.countNum === this.clickArray.length) this.win();
  }

  /** Nobody but the player knows his day. */
  protected override solveByItself(): void {}

  private createNum(step: number): void {
    const number = this.numBox.add(this.numNode.copy());
    number.text = step + 1;
    number.position = PLACES[step];
    number.active = true;
  }

  protected override win(): void {
    if (this.solved) return;
    this.solved = true;
    this.showRightOn();
  }

  /** The day begins anew. */
  protected override tryAgain(): void {
    if (this.solved) return;
    this.numBox.destroyChildren();
    this.countNum = 0;
  }
}
