/**
 * A dark wood hides a firefly that will not compete with a bright screen. Dim the phone, and its tail glows; tap it.
 * Sharp eyes find it without that, and on most phones they have to.
 */
import { node } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { host } from '../../script/util/host.ts';
import { Choice } from './kit/choice.ts';

/** What WeChat tells of the phone's screen; its brightness goes from 0 to 1. */
interface Screen {
  getSystemInfoSync(): { system?: string };
  getScreenBrightness?(ends: { success(answer: { value: number }): void }): void;
}

/** Below this the screen is dark. Phones count differently. */
const DARK = { ios: 0.2, android: 0.06 };

export class kwibo_vut_level200 extends Choice {
  glowNode = node();

  override onLoad(): void {
    const screen = fw.isWX ? host<Screen>() : undefined;
    if (!screen) return;
    const dark = /^ios/i.test(screen.getSystemInfoSync().system ?? '') ? DARK.ios : DARK.android;
    const success = ({ value }: { value: number }) => {
      this.glowNode.active = value < dark;
    };
    this.poll(0.1, () => this.solved || screen.getScreenBrightness?.({ success }));
  }

  /** The firefly was tapped. */
  playRightAction(): void {
    if (!this.solved) this.solve();
  }
}
