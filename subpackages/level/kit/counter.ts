/**
 * A number that the player puts together with minus and plus or on a keypad, and hands in with OK.
 * The template uses the piece "counter" or "keypad"; the level says which `number` is right.
 */
import { label } from '../../../engine/index.ts';
import { SingleLock } from '../frame/FlagLock.ts';

/** Beyond this a keypad takes no further digit. */
const FULL = 100_000_000;

export class Counter extends SingleLock {
  /** The answer, as the label shows it. */
  number = '';
  countLabel = label();

  protected override isRight(): boolean {
    return this.countLabel.text === this.number;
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

  private press(next: (now: number) => number): void {
    if (!this.open) return;
    this.play(this.btnAudio);
    this.countLabel.text = next(Number(this.countLabel.text));
  }
}
