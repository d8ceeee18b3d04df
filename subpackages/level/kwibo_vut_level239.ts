/** A robot of boxes. Between his head and his body he has tucked in a fourth one: his neck. */
import { TrapCounter } from './kit/counter.ts';

/** Nobody counts further. */
const MOST = 99;

export class kwibo_vut_level239 extends TrapCounter {
  override number = '4';

  override onAddBtn(): void {
    this.press(n => Math.min(n + 1, MOST));
  }
}
