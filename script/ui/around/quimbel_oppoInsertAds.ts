/** Stands for an interstitial where the host has none: a large advertisement and a page of other games take turns. */
import { Component, director, type Node } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { wib_Autobind } from '../base/wib_rek_Autobind.ts';

const DIMMED = 160;

export class quimbel_oppoInsertAds extends Component {
  /** How often it has come up in this run. */
  static showTimes = 0;
  $mask!: Node;
  $nativeBannerNode!: Node;

  override onLoad(): void {
    console.log('[nativeAdItem][constructor]');
    wib_Autobind.quick(this);
    this.$mask.opacity = 0;
    this.$nativeBannerNode.active = false;
  }

  override onEnable(): void {
    const close = () => this.close();
    const dim = () => {
      this.$mask.opacity = DIMMED;
    };
    if (++quimbel_oppoInsertAds.showTimes % 2 === 0) fw.sdk.showPortalAd(undefined, close);
    else fw.sdk.showNativeAd(cst.NativeADType.BANNER, this.$nativeBannerNode, dim, close);
  }

  override onDisable(): void {
    fw.sdk.hideNativeAd();
  }

  /** An ad that has arrived has a way out of its own. It may never arrive, nor may the end of a page of other games. */
  onMask(): void {
    if (!director.scene?.child('nativeAdBanner')?.active) this.close();
  }

  close(): void {
    if (!this.isGone) this.node.destroy();
  }
}
