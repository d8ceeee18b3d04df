/** Ten spades, and a counter that dozes off over one tap. Tap ten times and believe your finger: the counter says 9. */
import { node, nodes } from '../../engine/index.ts';
import { TapCounter } from './kit/counter.ts';

/** The tap that the counter sleeps through. */
const MISSED = 9;

export class kwibo_vut_level32 extends TapCounter {
  override number = '9';
  eyeNode = nodes(2);
  lidNode = nodes(2);
  zzzNode = node();

  protected override shown(taps: number): number {
    this.doze(taps === MISSED);
    return taps < MISSED ? taps : taps - 1;
  }

  override onClearBtn(): void {
    super.onClearBtn();
    this.doze(false);
  }

  private doze(asleep: boolean): void {
    for (const eye of this.eyeNode) eye.active = !asleep;
    for (const shut of [...this.lidNode, this.zzzNode]) shut.active = asleep;
  }
}
