/**
 * The one door to the host platform. Callers never ask which platform it is: what the host does not offer does nothing.
 */
import { device, guarded, type Node, type Pose } from '../../../../../engine/index.ts';
import { Util } from '../util/fw_rek_Util.ts';
import {
  ChannelType,
  type IADCtrler,
  type IChannelCtrler,
  type ILoginCtrler,
  type IPlatformToolsCtrler,
  type IShareCtrler,
  type LoginReply,
  type ShareRecord,
  type ShareResult,
  VideoADFailCode,
  type VideoResult,
} from './fw_rek_IControllers.ts';

export interface SdkMgrConfig {
  loginCtrler?: ILoginCtrler;
  shareCtrler?: IShareCtrler;
  adCtrler?: IADCtrler;
  channelCtrler?: IChannelCtrler;
  platformToolsCtrler?: IPlatformToolsCtrler;
  /** Seconds after which a block ad is built anew, as the launch configuration has it by now. */
  bannerShowTime?: () => number;
}

const log = (operation: string, ...told: unknown[]) => console.log(`[SdkMgr][${operation}]`, ...told);

export class SdkMgr {
  readonly ChannelType = ChannelType;
  readonly VideoADFailCode = VideoADFailCode;
  /** Nothing sets it yet. It would keep when the present banner began, as `blockTime` does. */
  bannerTime: number | null = null;
  /** Start of the present block ad's time, in milliseconds. */
  private blockTime?: number;
  private moreGameBtn?: Node;

  private readonly bannerShowTime?: () => number;
  private readonly loginCtrler?: ILoginCtrler;
  private readonly shareCtrler?: IShareCtrler;
  private readonly adCtrler?: IADCtrler;
  private readonly channelCtrler?: IChannelCtrler;
  private readonly platfromCtrler?: IPlatformToolsCtrler;

  constructor(config: SdkMgrConfig) {
    this.bannerShowTime = config.bannerShowTime;
    this.loginCtrler = config.loginCtrler;
    this.shareCtrler = config.shareCtrler;
    // Hosts may refuse, as when a banner is hidden that does not stand: what asked for it goes on.
    this.adCtrler = config.adCtrler && guarded(config.adCtrler, 'ads');
    this.channelCtrler = config.channelCtrler;
    this.platfromCtrler = config.platformToolsCtrler;
  }

  login(done: (reply?: LoginReply) => void, extra?: unknown): void {
    log('login');
    this.loginCtrler?.login(done, extra);
  }

  share(record?: ShareRecord, done?: ShareResult, extra?: unknown): void {
    log('share', record);
    if (record && !record.query && record.queryObj) record.query = Util.objToPath(record.queryObj);
    this.shareCtrler?.share(record, done, extra);
  }

  showVideoAD(done: VideoResult, videoType?: string): void {
    log('showVideoAD', videoType);
    this.adCtrler?.showVideoAD(done, videoType);
  }

  showSplashAd(type: string): void {
    log('showSplashAd');
    this.adCtrler?.showSplashAd?.(type);
  }

  showInsertAd(type: string): void {
    this.adCtrler?.showInsertAd?.(type);
  }

  createBannerAd(a?: unknown, b?: unknown, c?: unknown): unknown {
    log('creatBannerAd', c);
    return this.adCtrler?.createBannerAd(a, b, c);
  }

  /** The banner stands at the node's place until it is hidden. */
  showBannerAd(type: string, node: Node): void {
    this.adCtrler?.showBannerAd_withNode?.(type, node);
  }

  hideBannerAd(): void {
    console.error('[SdkMgr][hideBannerAd]');
    this.adCtrler?.hideBannerAd?.();
  }

  destoryBannerAd(): void {
    log('destoryBannerAd');
    this.adCtrler?.destoryBannerAd?.();
  }

  showAddToMyGameGuide(type: string): void {
    log('showAddToMyGameGuide', type);
    if (this.adCtrler?.showAddToMyGameGuide) this.adCtrler.showAddToMyGameGuide(type);
    else if (this.adCtrler) console.error('[showAddToMyGameGuide][NoSupport]');
  }

  showMoreGameBtn(node: Node): void {
    log('showMoreGameBtn');
    this.moreGameBtn = node;
    this.adCtrler?.showMoreGameBtn?.(node);
  }

  /** A host may have drawn one of its own over it. */
  hideMoreGameBtn(): void {
    this.adCtrler?.hideMoreGameBtn?.();
    if (this.moreGameBtn?.isValid) this.moreGameBtn.active = false;
  }

  showFeedAd(type: string): void {
    log('showFeedAd');
    this.adCtrler?.showFeedAd?.(type);
  }

  hideFeedAd(): void {
    this.adCtrler?.hideFeedAd?.();
  }

  showGameBox(): void {
    log('showGameBox');
    this.adCtrler?.showGameBox?.();
  }

  showBlockAd(type: string, node: Node, done?: () => void): void {
    const now = device.now().getTime();
    const seconds = this.bannerShowTime?.() ?? Number.POSITIVE_INFINITY;
    log('showBlockAd', (now - (this.blockTime ?? now)) / 1000, seconds);
    this.blockTime ??= now;
    if (now - this.blockTime > seconds * 1000) {
      this.destoryBlockAd();
      this.blockTime = now;
      console.log('Block刷新');
    }
    this.adCtrler?.showBlockAd?.(type, node, done);
  }

  hideBlockAd(): void {
    log('hideBlockAd');
    this.adCtrler?.hideBlockAd?.();
  }

  destoryBlockAd(): void {
    log('destoryBlockAd');
    this.adCtrler?.destoryBlockAd?.();
  }

  showNativeAd(type: string, node: Node, shown?: () => void, closed?: () => void): void {
    this.adCtrler?.showNativeAd?.(type, node, shown, closed);
  }

  hideNativeAd(): void {
    this.adCtrler?.hideNativeAd?.();
  }

  showPortalAd(x?: unknown, closed?: () => void): void {
    this.adCtrler?.showPortalAd?.(x, closed);
  }

  showCarouselBannerAd(): void {
    this.adCtrler?.showCarouselBannerAd?.();
  }

  hideCarouselBannerAd(): void {
    this.adCtrler?.hideCarouselBannerAd?.();
  }

  hideDrawerAd(): void {
    this.adCtrler?.hideDrawerAd?.();
  }

  setBannerId(id?: string): void {
    this.adCtrler?.setBannerId?.(id);
  }

  setInsertId(id?: string): void {
    this.adCtrler?.setInsertId?.(id);
  }

  setVideoId(id?: string): void {
    this.adCtrler?.setVideoId?.(id);
  }

  setFeedId(id?: string): void {
    this.adCtrler?.setFeedId?.(id);
  }

  get channelData(): unknown {
    return this.channelCtrler?.data;
  }

  showKefu(): void {
    this.platfromCtrler?.showKefu();
  }

  showImage(image: unknown): void {
    this.platfromCtrler?.showImage?.(image);
  }

  jumpApp(appId: string, a?: unknown, b?: unknown, c?: unknown, d?: unknown): void {
    console.log('appid', appId);
    this.platfromCtrler?.jumpApp?.(appId, a, b, c, d);
  }

  setClipboardData(text: string): void {
    log('setClipboardData');
    this.platfromCtrler?.setClipboardData?.(text);
  }

  /** Tells whether the phone is held in the pose, or makes the gesture, until the watch is stopped. One at a time. */
  addAccelerometerEvent(pose: Pose, held: (on: boolean) => void): void {
    this.platfromCtrler?.addAccelerometerEvent?.(pose, held);
  }

  stopAccelerometerEvent(): void {
    this.platfromCtrler?.stopAccelerometerEvent?.();
  }
}

export default SdkMgr;
