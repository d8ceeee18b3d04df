/** A light runs along five pupils. Stop it at the one who puts up his hand, where it stays for the blink of an eye. */
import { StoppedLight } from './kit/lights.ts';

export class kwibo_vut_level351 extends StoppedLight {
  override hold = 1;
  override pauses = [0.3, 0.3, 0.3, 0.3, 0.1];
  override wanted = 4;

  /** The tip comes in any case. */
  protected override get helps(): boolean {
    return true;
  }
}
