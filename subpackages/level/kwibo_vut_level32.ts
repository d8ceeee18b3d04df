/** A second nine to tap, but it overlooks one tap: the label must say 9, which takes ten. */
import { TapCounter } from './kit/counter.ts';

export class kwibo_vut_level32 extends TapCounter {
  override number = '9';

  protected override shown(taps: number): number {
    return taps < 9 ? taps : taps - 1;
  }
}
