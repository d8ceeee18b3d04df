/**
 * A number that the player puts together and hands in with OK: by minus and plus, on a keypad, or by tapping a thing.
 * The template uses the piece "counter", "keypad" or "taps"; the level says which `number` is right.
 */
import { label, maybeNode, type Node, type TouchEvent } from '../../../engine/index.ts';
import { SingleLock } from '../frame/FlagLock.ts';
import { rightMark, wrongMark } from './marks.ts';

/** Beyond this a keypad takes no further digit. */
const FULL = 100_000_000;

export class Counter extends SingleLock {
  /** The answer, as the label shows it. */
  number = '';
  countLabel = label();
  override rightNode = rightMark(level => level.node.find('okBtn'));
  override wrongNode = wrongMark<Counter>(level => level.countLabel.node);

  protected override isRight(): boolean {
    return this.countLabel.text === this.number;
  }

  /** The stage can answer to a certain wrong number, which "acts" lists as "= 8". */
  protected override refused(thing?: Node): void {
    super.refused(thing, `= ${this.countLabel.text}`);
  }

  onMinusBtn(): void {
    this.press(n => Math.max(0, n - 1));
  }

  onAddBtn(): void {
    this.press(n => n + 1);
  }

  onClearBtn(): void {
    this.press(() => 0);
  }

  onNumBtn(_event: unknown, digit: string): void {
    this.press(n => (n > FULL ? n : n * 10 + Number(digit)));
  }

  protected press(next: (now: number) => number): void {
    if (!this.open) return;
    this.play(this.btnAudio);
    this.countLabel.text = next(Number(this.countLabel.text));
  }
}

/** The player can go on at once after a wrong number; each gets a cross of its own, and so does a picture that is tapped. */
export class OpenCounter extends Counter {
  override onLoad(): void {
    this.shortcut(() => this.solved || this.solve());
  }

  /** What the piece "countPanel" calls: plus and minus one, and 0 to clear. */
  touchBtn(_event: unknown, data: string): void {
    this.press(n => (Number(data) ? Math.max(0, n + Number(data)) : 0));
  }

  /** Its OK clicks like the other buttons, also when the level is solved. */
  sureBtn(): void {
    this.play(this.btnAudio);
    this.onOkBtn();
  }

  override onBtn(event?: TouchEvent): void {
    if (this.open) this.crossOut(this.wrongNode, event?.target);
  }

  protected override refuse(): void {
    this.crossOut(this.wrongNode);
  }
}

/** The label counts the taps on a thing whose template binds it to `onBtn`. */
export class TapCounter extends Counter {
  private taps = 0;

  onBtn(): void {
    this.press(() => this.shown(++this.taps));
  }

  override onClearBtn(): void {
    this.press(() => {
      this.taps = 0;
      return 0;
    });
  }

  /** What the label says after so many taps. */
  protected shown(taps: number): number {
    return taps;
  }
}

/** A number to find out from a picture. Who taps the picture, or one of several, gets a cross there. */
export class TrapCounter extends Counter {
  /** The picture, when taps on its parts count as taps on it. */
  img = maybeNode();
  wrongNode1 = wrongMark();

  playFalseAction({ target }: { target: Node }): void {
    if (!this.open) return;
    const thing = this.img ?? target;
    this.wrongNode1.position = this.node.placeOf(thing);
    this.refuse(this.wrongNode1, thing);
  }

  playFlaseaction(event: { target: Node }): void {
    this.playFalseAction(event);
  }
}

/** How large the cross on a picture is that can be tapped at any time. */
const LARGE = 1.2;

/** The same, but the picture can be tapped also while the cross of a wrong number stands. */
export class OpenTrap extends TrapCounter {
  playWrongAction({ target }: { target: Node }): void {
    if (this.solved) return;
    const thing = this.img ?? target;
    const freed = () => {
      this.busy = false;
    };
    this.wrongNode1.position = this.node.placeOf(thing);
    this.refused(thing);
    this.showWrong(this.wrongNode1, freed, LARGE);
  }
}
