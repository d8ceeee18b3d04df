/** A word to guess from a picture. The stage can answer to a certain wrong word, and after any of them the box is empty. */
import type { Node } from '../../../engine/index.ts';
import { Rebus } from './rebus.ts';

export class Guess extends Rebus {
  override hold = 1;
  private judged = '';

  /** A wrong word stands in "acts" as "= 北京". */
  protected override refused(thing?: Node): void {
    this.judged = this.box.text;
    super.refused(thing, `= ${this.judged.trim()}`);
  }

  /** What was typed while the cross stood stays. */
  protected override tryAgain(): void {
    if (this.box.text === this.judged) this.box.text = '';
  }
}
