/**
 * Tap the right one. Each option is a button with an answer code; a wrong one gets its own cross and can be tapped
 * again when that is gone. A level says which code is `right`, or judges by itself and calls `solve` and `refuse`.
 */
import { type Action, type Node, type TouchEvent, vec } from '../../../engine/index.ts';
import { type Answer, answerButtons, ringMark, wrongMark, wrongMarks } from '../kit/marks.ts';
import { Level } from './Level.ts';

/** How far from the middle of the screen a cross can stand under a finger. */
const EDGE = 283;

/** A tap on an option is judged at once. */
export class FlagLock extends Level {
  wrongNode = wrongMarks();
  /** A single cross goes to whatever was wrong, and when it is gone everything can be tapped again. */
  oneCross = false;
  /** A red ring is drawn round the answer before the right mark. */
  rings = false;
  redCircleNode = ringMark();
  /** The ring comes with a click, and the right mark after it tells the game a second time. */
  ringClicks = true;
  /** A cross stands on the option, or where the finger was. */
  crossOn: 'thing' | 'finger' = 'thing';
  /** Options whose cross is showing. */
  protected readonly crossed = new Set<number>();

  onBtn(answer: Answer | undefined, code: string | number): void {
    if (this.solved) return;
    if (+code === this.right) this.solve();
    else this.refuse(+code, answer);
  }

  protected solve(...reveal: Action[]): void {
    if (!this.redCircleNode) {
      this.showRight(...reveal);
      return;
    }
    if (this.ringClicks) this.play(this.btnAudio);
    else this.told = true;
    this.ringRound(this.redCircleNode);
  }

  protected refuse(code: number, answer?: Answer): void {
    const { oneCross } = this;
    // The right code has no cross.
    const mark = oneCross ? this.wrongNode.find(cross => cross) : this.wrongNode[code - 1];
    if (!mark || this.crossed.has(code)) return;
    const thing = (oneCross ? undefined : answerButtons(this.node).get(code)) ?? answer?.target;
    if (this.crossOn === 'finger') this.putUnder(mark, answer);
    else if (oneCross && thing) mark.position = this.node.placeOf(thing);
    this.crossed.add(code);
    this.refused(thing);
    mark.stopAll();
    this.showWrong(mark, () => (oneCross ? this.crossed.clear() : this.crossed.delete(code)));
  }

  /** The mark goes to where the finger was. */
  protected putUnder(mark: Node, answer?: Answer): void {
    if (!answer?.location) return;
    const { x, y } = this.node.pointFromWorld(answer.location);
    mark.position = vec(Math.max(-EDGE, Math.min(EDGE, x)), y);
  }
}

/** Everything is judged at once, by an OK button or by where things lie. One cross, and no input while it shows. */
export class SingleLock extends Level {
  wrongNode = wrongMark();
  /** A cross is showing. */
  protected busy = false;

  /** The player can act: neither solved nor being told that it was wrong. */
  protected get open(): boolean {
    return !this.solved && !this.busy;
  }

  /** Whether what the player has put together is the answer. */
  protected isRight(): boolean {
    return false;
  }

  /** A picture that only looks like an answer was tapped. */
  onBtn(event: TouchEvent | undefined, _code: string | number): void {
    if (this.open) this.refuse(undefined, event?.target);
  }

  onOkBtn(): void {
    if (!this.open) return;
    if (this.isRight()) this.solve();
    else this.refuse();
  }

  protected solve(): void {
    this.showRight(...this.reveal());
  }

  /** Shown after the right mark, in place of its hold. */
  protected reveal(): Action[] {
    return [];
  }

  protected refuse(mark: Node = this.wrongNode, thing?: Node): void {
    this.busy = true;
    this.refused(thing);
    this.showWrong(mark, () => {
      this.busy = false;
      this.tryAgain();
    });
  }

  /** Puts back what a wrong answer has changed. */
  protected tryAgain(): void {}
}
