/** Watches how the phone is held, and tells when a pose has been held long enough without a break. */
import { device, type Pose } from '../../../engine/index.ts';
import { fw, Platform } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { cst } from '../../../script/config/wib_rek_const.ts';

const { H5_4399, H5_QTT, H5_UC, H5_MOLI, H5_ZHANG_YU, H5_360, H5_DAREN } = Platform;
const BROWSERS = [undefined, H5_4399, H5_QTT, H5_UC, H5_MOLI, H5_ZHANG_YU, H5_360, H5_DAREN];

export class PoseWatch {
  /** The phone is in the pose; after the watch has stopped, whether it was at its end. */
  held = false;
  private seconds = 0;
  private watching = true;

  /** `then` runs once, when the pose has been held for longer than the threshold (in seconds). */
  constructor(
    pose: Pose,
    private threshold: number,
    private readonly then: () => void,
  ) {
    fw.sdk.addAccelerometerEvent(cst.AcceleType[pose], (on: boolean) => {
      if (this.watching) this.held = on;
    });
  }

  step(dt: number): void {
    this.seconds = this.held ? this.seconds + dt : 0;
    if (this.seconds <= this.threshold) return;
    this.threshold = Number.POSITIVE_INFINITY;
    this.then();
  }

  stop(): void {
    this.watching = false;
    fw.sdk.stopAccelerometerEvent();
  }
}

/** Not every browser tells how the phone is moved; on phones a tap there does in place of a shake. */
export const isPhoneBrowser = (): boolean => device.isPhone && BROWSERS.includes(fw.pf);
