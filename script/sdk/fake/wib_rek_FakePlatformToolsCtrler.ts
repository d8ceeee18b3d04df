/** Gives levels the phone's own sensors, or the keys that stand for them, and panels the clipboard. */
import { device, type Pose } from '../../../engine/index.ts';
import type { IPlatformToolsCtrler } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/sdk/fw_rek_IControllers.ts';

export default class FakePlatformToolsCtrler implements IPlatformToolsCtrler {
  showKefu(): void {}

  setClipboardData(text: string): void {
    device.copy(text, () => {});
  }

  addAccelerometerEvent(pose: Pose, held: (on: boolean) => void): void {
    device.watchPose(pose, held);
  }

  stopAccelerometerEvent(): void {
    device.stopWatchingPose();
  }
}
