/** Several things look alike, and one of them cannot keep still: when the phone is shaken, it shows what it is. */
import { device, node } from '../../../engine/index.ts';
import { FlagLock } from '../frame/FlagLock.ts';

/** Seconds that the phone must be shaken without a break. */
export const SHAKEN = 0.2;

export class GivenAway extends FlagLock {
  /** It, as it pretends to be and as it is. */
  btn3 = node();
  btn6 = node();

  override onLoad(): void {
    this.onPose('SHAKE', SHAKEN, () => {
      this.btn3.active = false;
      this.btn6.active = true;
      this.solve();
    });
  }
}

/** Some phones do not tell how they are moved; there a tap has to do in place of a shake. */
export const cannotShake = (): boolean => device.isPhone && !device.hasMotionSensors;
