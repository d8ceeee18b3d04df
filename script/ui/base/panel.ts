/** What all panels share: how they come up, when they can be closed, and that they advertise while they are open. */
import { Component, ease, fadeIn, type Node, scaleTo } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';

/** Shows an advertisement, and gives back how to take it away. */
export type Ad = () => () => void;

export const ad = {
  banner: (type: string): Ad => {
    return () => {
      fw.sdk.showBannerAd(type, kwibo_vut_Common.sceneMgr.bannerNode);
      return () => fw.sdk.hideBannerAd();
    };
  },
  feed: (type: string): Ad => {
    return () => {
      fw.sdk.showFeedAd(type);
      return () => fw.sdk.hideFeedAd();
    };
  },
  /** Inside a node of the panel. */
  native: (type: string, holder: () => Node): Ad => {
    return () => {
      fw.sdk.showNativeAd(type, holder());
      return () => fw.sdk.hideNativeAd();
    };
  },
  carousel: (): Ad => () => {
    fw.sdk.showCarouselBannerAd();
    return () => fw.sdk.hideCarouselBannerAd();
  },
};

/** A panel whose card is named "card" and whose close button is "closeBtn", with or without the binder's mark. */
export class GamePanel extends Component {
  /** What advertises on which platform while the panel is open; nothing unless a panel says so. */
  protected ads: { native?: Ad; qtt?: Ad; oppo?: Ad; other?: Ad } = {};
  private hideAd?: () => void;

  override onEnable(): void {
    const card = this.node.find('card');
    if (card) card.scale = 0.8;
    card?.run(scaleTo(0.25, 1, ease.backOut));
    if (this.closeBtn) this.closeBtn.active = false;
    this.scheduleOnce(this.showCloseBtn, kwibo_vut_Common.closeBtnDelayShowTime);
    this.hideAd = this.ads[fw.isNative ? 'native' : fw.isQTT ? 'qtt' : fw.isOPPO ? 'oppo' : 'other']?.();
  }

  override onDisable(): void {
    this.hideAd?.();
    this.hideAd = undefined;
  }

  private get closeBtn(): Node | undefined {
    return this.node.find('$closeBtn') ?? this.node.find('closeBtn');
  }

  private readonly showCloseBtn = (): void => {
    const button = this.closeBtn;
    if (!button) return;
    button.active = true;
    button.opacity = 0;
    button.run(fadeIn(0.3));
  };

  protected playBtnSound(): void {
    kwibo_vut_Common.sceneMgr.playBtnSound();
  }

  protected close(): void {
    this.playBtnSound();
    this.node.destroy();
  }
}
