/** Tells under which name the game can be followed on Douyin, and copies it. */
import { label, node } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { pulse } from '../../anime/wib_rek_AnimeLib.ts';
import { GamePanel } from '../base/panel.ts';

export class trillUINode extends GamePanel {
  m_btnCopy = node();
  m_lbDouyin = label();

  override onLoad(): void {
    pulse(this.m_btnCopy, 1.2, 0.5);
  }

  btnClick_copy(): void {
    this.playBtnSound();
    fw.sdk.setClipboardData(this.m_lbDouyin.text);
  }

  btnClick_close(): void {
    this.putAway();
  }
}
