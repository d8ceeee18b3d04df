/** Idle: no button leads here in this edition. A page for the debug panel that takes test banners away again. */
import { GridBtnView } from '../../packages/debug-panel-rek/DebugPanel/debug_rek/view/debug_rek_GridBtnView.ts';

export class DebugAdTestView extends GridBtnView {
  protected override readonly buttons = { hideQQ: '隐藏QQ广告条', closeHandle: '关闭广告条' };
  qqBanner?: { hide(): void };
  adBannerHandle?: { close(): void };

  on_hideQQ_tap(): void {
    this.hideQQBannerAd();
  }

  on_closeHandle_tap(): void {
    this.hideQQBannerAd_withHandle();
  }

  hideQQBannerAd(): void {
    this.qqBanner?.hide();
  }

  hideQQBannerAd_withHandle(): void {
    this.adBannerHandle?.close();
  }
}
