/**
 * Six pictures, four of which belong together. The player marks them in any order, and each mark says how many there are;
 * OK judges them all. A wrong choice is wiped off, and the player begins again.
 */
import { type Node, nodes } from '../../../engine/index.ts';
import { SingleLock } from '../frame/FlagLock.ts';
import { growsPressed, onLift } from './gestures.ts';
import { wrongMark } from './marks.ts';

/** How many pictures belong together. */
const WANTED = 4;

export class SomeOf extends SingleLock {
  override hold = 1;
  override wrongNode = wrongMark<SomeOf>(({ node }) => node.find('okBtn')!);
  /** The pictures; each carries the badge that says when it was marked. */
  bagArray = nodes(6);
  /** A number for each picture. Those that belong together have the lowest. */
  itenNum: number[] = [];
  private marked: number[] = [];

  override onLoad(): void {
    this.shortcut(() => this.solved || this.solve());
    for (const picture of this.bagArray) {
      growsPressed(picture, picture, () => this.open);
      onLift(picture, () => this.clickBtn({ target: picture }));
    }
  }

  /** A picture was tapped. */
  clickBtn({ target }: { target: Node }): void {
    const number = this.itenNum[this.bagArray.indexOf(target)];
    if (!this.open || this.marked.includes(number)) return;
    this.marked.push(number);
    this.play(this.btnAudio);
    const badge = target.child('num')!;
    badge.active = true;
    badge.child('label')!.text = this.marked.length;
    this.react({ target });
  }

  /** OK was pressed. */
  sureBtn(): void {
    if (this.open) this.play(this.btnAudio);
    this.onOkBtn();
  }

  protected override isRight(): boolean {
    return this.marked.length === WANTED && this.marked.every(number => number < WANTED);
  }

  protected override tryAgain(): void {
    this.marked = [];
    for (const picture of this.bagArray) picture.child('num')!.active = false;
  }
}
