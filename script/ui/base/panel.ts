/** What all panels share: how they come up, when they can be closed, and that they advertise while they are open. */
import { alignNode, Component, ease, fadeIn, type Node, scaleTo, view } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { playClip } from '../../ctrler/wib/wib_jqz_audioCtrler.ts';
import { kwibo_vut_Common, TALL } from '../../kwibo_vut_Common.ts';

const TALL_TOP = 100;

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
  /** Inside a node of the panel. Some hosts take it away by themselves. */
  native: (type: string, holder: () => Node, hides = () => true): Ad => {
    return () => {
      fw.sdk.showNativeAd(type, holder());
      return () => void (hides() && fw.sdk.hideNativeAd());
    };
  },
  /** A grid of pictures, on the one host that has them. */
  block: (type: string): Ad => {
    return () => {
      if (!fw.isQQ) return () => {};
      fw.sdk.showBlockAd(type, kwibo_vut_Common.sceneMgr.bannerNode);
      return () => fw.sdk.hideBlockAd();
    };
  },
  both:
    (...ads: Ad[]): Ad =>
    () => {
      const hide = ads.map(show => show());
      return () => hide.forEach(each => void each());
    },
  carousel: (): Ad => () => {
    fw.sdk.showCarouselBannerAd();
    return () => fw.sdk.hideCarouselBannerAd();
  },
};

/** Names of the close button, by the ways in which panels bind their nodes. */
const CLOSE_BUTTONS = ['$closeBtn', 'closeBtn', 'm_btnClose'];

/** On tall frames what stands at the top makes room for the camera. */
export function clearCamera(bar: Node): void {
  if (view.screenRatio <= TALL) return;
  bar.align = { ...bar.align, top: TALL_TOP };
  alignNode(bar);
}

/** Springs up by its node "card", or by "heading" where it fills the screen; its close button has one of the names above. */
export class GamePanel extends Component {
  /** Clip of the panel's buttons; without one they sound like all others. */
  protected btnAudio?: string;
  /** What advertises on which platform while the panel is open; nothing unless a panel says so. */
  protected ads: { native?: Ad; qtt?: Ad; oppo?: Ad; other?: Ad } = {};
  private hideAd?: () => void;

  override onEnable(): void {
    const card = this.node.find('card') ?? this.node.find('heading');
    if (card) card.scale = 0.8;
    card?.run(scaleTo(0.25, 1, ease.backOut));
    this.offerClose();
    this.hideAd = this.ads[fw.isNative ? 'native' : fw.isQTT ? 'qtt' : fw.isOPPO ? 'oppo' : 'other']?.();
  }

  override onDisable(): void {
    this.hideAd?.();
    this.hideAd = undefined;
  }

  /** The way out shows a little later than the panel. */
  protected offerClose(): void {
    if (this.closeBtn) this.closeBtn.active = false;
    this.scheduleOnce(this.showCloseBtn, this.closeAfter);
  }

  /** Seconds. */
  protected get closeAfter(): number {
    return kwibo_vut_Common.closeBtnDelayShowTime;
  }

  protected get closeBtn(): Node | undefined {
    return CLOSE_BUTTONS.map(name => this.node.find(name)).find(Boolean);
  }

  private readonly showCloseBtn = (): void => {
    const button = this.closeBtn;
    if (!button) return;
    button.active = true;
    button.opacity = 0;
    button.run(fadeIn(0.3));
  };

  protected playBtnSound(): void {
    if (this.btnAudio) this.play(this.btnAudio);
    else kwibo_vut_Common.sceneMgr.playBtnSound();
  }

  protected play(clip: string): void {
    playClip(clip);
  }

  protected close(): void {
    this.playBtnSound();
    this.node.destroy();
  }

  /** Stays where it is, and comes back as it was left. */
  protected putAway(): void {
    this.playBtnSound();
    this.node.active = false;
  }
}
