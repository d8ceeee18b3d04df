/** A second nine to tap, but it dozes off over one tap: the label must say 9, which takes ten. */
import { fadeIn, fadeOut, node, show, wait } from '../../engine/index.ts';
import { TapCounter } from './kit/counter.ts';

/** The tap that the card sleeps through. */
const MISSED = 9;

export class kwibo_vut_level32 extends TapCounter {
  override number = '9';
  zzzNode = node();

  protected override shown(taps: number): number {
    if (taps === MISSED) this.zzzNode.run(show(), fadeIn(0.1), wait(0.8), fadeOut(0.3));
    return taps < MISSED ? taps : taps - 1;
  }
}
