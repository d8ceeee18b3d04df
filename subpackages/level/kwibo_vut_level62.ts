/** How many birthdays has a man of sixty had? He was born on the 29th of February: fifteen. */
import { Counter } from './kit/counter.ts';

export class kwibo_vut_level62 extends Counter {
  /** The grandson's guess, which spares sixty taps. */
  onGuess(): void {
    this.press(() => 60);
  }
}
