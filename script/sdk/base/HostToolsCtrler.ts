/** What the phone offers by way of the host: sensors, clipboard, customer service, pictures, ways to other apps. */
import { device, loop, type Pose } from '../../../engine/index.ts';
import { poseSense } from '../../../engine/web/poses.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { host } from '../../util/host.ts';
import PhoneToolsCtrler from '../fake/wib_rek_FakePlatformToolsCtrler.ts';

/** The earth's pull, in m/s². */
const PULL = 9.8;
/** How quickly the resting part of the acceleration is learned. */
const SETTLE = 0.1;
/** Seconds without a reading after which the game feels for itself. */
const SILENCE = 1;

export default class HostToolsCtrler extends PhoneToolsCtrler {
  private stopWatch?: () => void;

  override showKefu(): void {
    host()?.openCustomerServiceConversation?.({});
  }

  showImage(image: unknown): void {
    host()?.previewImage?.({ urls: [String(image)] });
  }

  /** The Android apps lead nowhere, and are given a text that says so. */
  jumpApp(appId: string): void {
    if (fw.isANDROID) fw.ui.showToast(appId);
    else if (appId) host()?.navigateToMiniProgram?.({ appId });
  }

  override setClipboardData(text: string): void {
    const app = host();
    if (app?.setClipboardData) app.setClipboardData({ data: text });
    else super.setClipboardData(text);
  }

  /** Many hosts keep the browser's own events from their games. */
  override addAccelerometerEvent(pose: Pose, held: (on: boolean) => void): void {
    const app = host();
    if (!app?.onAccelerometerChange) {
      super.addAccelerometerEvent(pose, held);
      return;
    }
    this.stopAccelerometerEvent();
    const sense = poseSense(pose);
    let isHeld = false;
    let rest: number[] | undefined;
    const tell = (isNow: boolean) => {
      if (isNow !== isHeld) held(isNow);
      isHeld = isNow;
    };
    const silence = loop.after(SILENCE, () => super.addAccelerometerEvent(pose, tell));
    const heard = ({ x, y, z }: { x: number; y: number; z: number }) => {
      if (!rest) {
        loop.cancel(silence);
        super.stopAccelerometerEvent();
      }
      const now = [-x, -y, -z];
      rest = rest?.map((old, i) => old + (now[i] - old) * SETTLE) ?? now;
      const [right, top, out] = rest;
      const size = Math.hypot(...rest) || 1;
      tell(
        sense({
          time: device.now().getTime() / 1000,
          up: [right / size, top / size, out / size],
          push: [(now[0] - right) * PULL, (now[1] - top) * PULL, (now[2] - out) * PULL],
        }),
      );
    };
    app.onAccelerometerChange(heard);
    app.startAccelerometer?.({ interval: 'game' });
    this.stopWatch = () => {
      loop.cancel(silence);
      app.offAccelerometerChange?.(heard);
      app.stopAccelerometer?.({});
    };
  }

  override stopAccelerometerEvent(): void {
    super.stopAccelerometerEvent();
    this.stopWatch?.();
    this.stopWatch = undefined;
  }
}
