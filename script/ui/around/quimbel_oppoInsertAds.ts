/** Stands for an interstitial where the host has none: a large advertisement and a page of other games take turns. */
import { Component, type Node } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { wib_Autobind } from '../base/wib_rek_Autobind.ts';

const DIMMED = 160;

export class quimbel_oppoInsertAds extends Component {
  /** How often it has come up in this run. */
  static showTimes = 0;
  $mask!: Node;
  $nativeBannerNode!: Node;
  private isPortal = false;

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
    this.isPortal = ++quimbel_oppoInsertAds.showTimes % 2 === 0;
    if (this.isPortal) fw.sdk.showPortalAd(undefined, close);
    else fw.sdk.showNativeAd(cst.NativeADType.BANNER, this.$nativeBannerNode, dim, close);
  }

  override onDisable(): void {
    fw.sdk.hideNativeAd();
  }

  /** The end of a page of other games may never be told, and whoever can touch the veil has none before them. */
  onMask(): void {
    if (this.isPortal) this.close();
  }

  close(): void {
    if (!this.isGone) this.node.destroy();
  }
}
