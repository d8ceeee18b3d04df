/** Ads of the OPPO quick game, whose pictures the game draws by itself; pages of other games stand beside them. */
import { device, director, type Node } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { cst } from '../../config/wib_rek_const.ts';
import type { NativeAdRecord, NativeAdSource } from '../../ui/around/nativeAdView.ts';
import { quimbel_nativeAdBanner } from '../../ui/around/quimbel_nativeAdBanner.ts';
import { quimbel_nativeAdItem } from '../../ui/around/quimbel_nativeAdItem.ts';
import { openPanel } from '../../ui/base/openPanel.ts';
import { type HostAd, host } from '../../util/host.ts';
import { tellMissing } from '../base/adUnits.ts';
import { BannerCtrler } from '../base/BannerCtrler.ts';
import WxAdCtrler from '../wx/wib_rek_WxAdCtrler.ts';

const INTERSTITIAL = 'kwibo_vut/prefab/around/oppoInsertAds';
const nothing = () => {};

class NativeAdCtrler {
  private readonly _nativeAdItem = new quimbel_nativeAdItem();
  private readonly _nativeAdBanner = new quimbel_nativeAdBanner();
  /** The ad that is wanted at present. */
  private ad?: HostAd;

  constructor(private readonly create: (unit?: string) => HostAd | undefined) {}

  showNativeAd(type: string, unit: string | undefined, node: Node, shown = nothing, onClosed = nothing): void {
    console.log('[nativeAdCtrler][showNativeAd]', type, unit);
    let isClosed = false;
    const closed = () => {
      if (!isClosed) onClosed();
      isClosed = true;
    };
    shown();
    if (!host()) {
      closed();
      return;
    }
    const ad = unit ? this.create(unit) : undefined;
    if (!ad) {
      console.error('[nativeAdCtrler]客户端版本过低，无法展示原生广告');
      closed();
      return;
    }
    this.ad = ad;
    const heard = ({ adList = [] }: { adList?: NativeAdRecord[] } = {}) => {
      ad.offLoad?.(heard);
      if (ad !== this.ad) return;
      const [record] = adList;
      if (!record || !node.isValid) return closed();
      const rect = { at: node.worldPosition, width: node.width * node.scaleX, height: node.height * node.scaleY };
      const isItem = type === cst.NativeADType.ITEM;
      console.log(`[nativeAdCtrler][showNativeAd]展示原生${isItem ? 'item' : 'banner'}`);
      if (!isItem) this._nativeAdBanner.onClose(closed);
      (isItem ? this._nativeAdItem : this._nativeAdBanner).load(ad as NativeAdSource, record, rect, closed);
    };
    const failed = (error: unknown) => {
      console.log('[nativeAdCtrler][nativeAdCtrler][onError]', error);
      ad.offError?.(failed);
      closed();
    };
    ad.onLoad?.(heard);
    ad.onError?.(failed);
    Promise.resolve(ad.load?.()).catch(nothing);
  }

  hideNativeAd(): void {
    this.ad = undefined;
    this._nativeAdItem.hide();
    this._nativeAdBanner.hide();
  }
}

export default class OppoAdCtrler extends WxAdCtrler {
  private readonly nativeC = new NativeAdCtrler(unit => this.create('createNativeAd', unit));
  private readonly carousel = new BannerCtrler('OppoAdCtrler][carousel');

  /** Seconds. It is only told: nothing limits how often interstitials come. */
  private readonly insertVideoInterval = 60;
  private lastInsertVideoPlayTime = 0;

  /** What the launch configuration names serves reasons without a unit of their own. */
  override setBannerId(id?: string): void {
    this.adopt(id, 'default_bid');
  }

  override setVideoId(id?: string): void {
    this.adopt(id, 'default_vid');
  }

  // ---- banners: the host chooses the place

  showBannerAd(type: string, shown = nothing): void {
    if (!this.canShowBanner) return;
    const unit = this.idDict[type] || this.idDict.default_bid;
    console.log('Bideopid', unit);
    shown();
    if (unit) this.bannerC.show(unit, () => this.create('createBannerAd', unit));
    else tellMissing('VITE_BANNER_UNIT');
  }

  override showBannerAd_withNode(type: string, _node: Node, shown?: () => void): void {
    this.showBannerAd(type, shown);
  }

  showBannerAd_withStyle(type: string, _style: unknown, shown?: () => void): void {
    this.showBannerAd(type, shown);
  }

  override destoryBannerAd(): void {}

  // ---- interstitials and ads that the game draws

  override showInsertAd(): void {
    const { insertVideoTotalCount: count } = fw.lsd;
    const [now, last] = [device.now().getTime(), this.lastInsertVideoPlayTime];
    this.log('showInsertAd', count.value, last, now - last, this.insertVideoInterval * 1000);
    this.lastInsertVideoPlayTime = now;
    count.value++;
    openPanel(INTERSTITIAL, director.scene, nothing, () => console.log('oppo原生插屏展示失败'));
  }

  showNativeAd(type: string, node: Node, shown?: () => void, closed?: () => void): void {
    if (!this.idDict[type]) tellMissing('VITE_NATIVE_ITEM_UNIT, VITE_NATIVE_BANNER_UNIT');
    this.nativeC.showNativeAd(type, this.idDict[type], node, shown, closed);
  }

  hideNativeAd(): void {
    this.nativeC.hideNativeAd();
  }

  // ---- other games

  showPortalAd(_x?: unknown, closed = nothing): void {
    const unit = this.idDict.portalid;
    if (!unit) tellMissing('VITE_PORTAL_UNIT');
    const portal = unit ? this.create('createGamePortalAd', unit) : undefined;
    if (!portal) {
      closed();
      return;
    }
    const end = () => {
      portal.offClose?.(end);
      closed();
    };
    portal.onClose?.(end);
    this.showOnce(portal, '互推盒子出现', end);
  }

  hidePortalAd(): void {}

  showCarouselBannerAd(): void {
    const unit = this.idDict.carouselBannerid;
    if (unit) this.carousel.show(unit, () => this.create('createGameBannerAd', unit));
    else tellMissing('VITE_CAROUSEL_UNIT');
  }

  hideCarouselBannerAd(): void {
    this.carousel.hide();
  }

  override showMoreGameBtn(node?: Node): void {
    if (node && this.idDict.portalid && this.offers('createGamePortalAd')) node.active = true;
  }
}
