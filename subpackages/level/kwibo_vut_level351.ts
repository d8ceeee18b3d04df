/** A light runs along five pupils. Stop it at the one who puts up his hand, where it stays for the blink of an eye. */
import type { Node } from '../../engine/index.ts';
import { StoppedLight } from './kit/lights.ts';

/** Seconds that the right lamp stays lit longer after each miss. */
const GRACE = 0.3;

export class kwibo_vut_level351 extends StoppedLight {
  override hold = 1;
  override pauses = [0.3, 0.3, 0.3, 0.3, 0.1];
  override wanted = 4;

  /** The tip comes in any case. */
  protected override get helps(): boolean {
    return true;
  }

  protected override refused(lamp: Node): void {
    super.refused(lamp);
    // A lamp is lit until the next one's pause is over.
    this.pauses[this.wanted] += GRACE;
  }
}
