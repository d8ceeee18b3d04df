/** Ads of the Android app: the game asks its shell for them, and the shell answers through global functions. */
import type { Node } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import {
  type IADCtrler,
  VideoADFailCode,
  type VideoResult,
} from '../../../packages/fw-rek/FrameWork/fw_rek_framework/sdk/fw_rek_IControllers.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { callNative } from '../../util/host.ts';
import type { AdUnits } from '../base/adUnits.ts';
import { NOT_LOADED, VideoTurn } from '../base/VideoTurn.ts';

const call = (method: string, ...text: string[]) => callNative('AppActivity', method, ...text);
const nothing = () => {};
const inertBanner = { show: nothing, hide: nothing, dispose: nothing, onLoad: nothing, onError: nothing };
/** The log of videos counts to this and begins anew. */
const VIDEOS_COUNTED = 3;

/** The channel for which the app was built, told by the letters behind its version. */
function channelOf(version: string): string {
  const first = version.search(/[a-z]/i);
  if (first >= 0) return version.slice(first);
  console.error('安卓bms版本号不是（x.x.x+字母后缀）格式，导致的问题', version);
  return '';
}

export class AndroidBaseAdCtrler implements IADCtrler {
  protected readonly subBody = channelOf(cst.AppConst.BMS_VERSION);
  private readonly turn = new VideoTurn();
  private onbannerShow?: () => void;
  private videoPlayTimes = 0;

  constructor(private readonly idDict: AdUnits) {
    Object.assign(globalThis, this.callbacks());
  }

  /** What the shell calls. */
  protected callbacks(): Record<string, unknown> {
    const resume = () => fw.cls.audio.resume_music();
    return {
      bannerShow: () => this.onbannerShow?.(),
      bannerShow_err: () => this.onbannerShow?.(),
      clickBanner: () => console.log('clickBanner'),
      rewardVideoSuccess: () => {
        fw.cls.audio.pause_music();
        this.videoPlayTimes = this.videoPlayTimes === VIDEOS_COUNTED ? 0 : this.videoPlayTimes + 1;
        this.count('_out_rewarde_count');
      },
      videoFinish: () => {
        resume();
        this.turn.end();
      },
      videoUnfinish: () => {
        resume();
        this.turn.end('未完整观看广告', VideoADFailCode.NOT_COMPLITE);
      },
      videoError: () => {
        console.error('[AndroidAdCtrler] videoError');
        resume();
        this.turn.end(NOT_LOADED, VideoADFailCode.AD_ERROR);
      },
      insetVideoSuccess: () => this.count('_out_video_count'),
      test1: (text?: string) => kwibo_vut_Common.sceneMgr.showTipsUI(text || '测试！测试！'),
    };
  }

  subEvent(name: string): void {
    console.log(name);
    call('sendMsg', name);
  }

  private count(what: string): void {
    this.subEvent(`${cst.AppConst.BMS_APP_NAME}_${this.subBody}${what}`);
  }

  // ---- videos and interstitials

  showVideoAD(done: VideoResult, videoType: string = cst.VideoADType.NORMAL): void {
    if (this.turn.refuses(done)) return;
    const end = this.turn.begin(done);
    console.log('[AndroidAdCtrler][showVideoAD]', this.videoPlayTimes);
    this.count('_ad_success_rewarde_count');
    const unit = this.idDict[videoType] || this.idDict.default_vid || '';
    if (!call('showVideo', unit)) end(NOT_LOADED, VideoADFailCode.AD_ERROR);
  }

  showInsertAd(type: string): void {
    // A video that still runs earns nothing any more. The music waits for its end all the same.
    this.turn.leave(NOT_LOADED, VideoADFailCode.AD_ERROR);
    this.count('_ad_success_video_count');
    call('showInsertBanner', this.idDict[type] ?? '');
  }

  showSplashAd(type: string): void {
    const unit = this.idDict[type];
    if (unit) call('showSplashAd', unit);
    else console.log('[AndroidAdCtrler][showSplashAd]没有开屏id不展示');
  }

  // ---- banners: the shell chooses the place

  showBannerAd_withNode(type: string, _node: unknown, shown?: () => void): void {
    call('addBanner', this.idDict[type] || this.idDict.default_bid || '');
    this.onbannerShow = shown;
  }

  showBannerAd_withStyle(type: string, style: unknown, shown?: () => void): void {
    this.showBannerAd_withNode(type, style, shown);
  }

  hideBannerAd(): void {
    call('hideBanner');
  }

  destoryBannerAd(): void {}

  createBannerAd(): object {
    return inertBanner;
  }

  showFeedAd(type: string): void {
    if (this.idDict[type]) call('showFeedAd');
    else console.log('[AndroidAdCtrler][showFeedAd]没有信息流id不展示');
  }

  hideFeedAd(): void {
    call('hideFeedAd');
  }

  showMoreGameBtn(_node?: Node): void {
    console.log('[AndroidAdCtrler][showMoreGameBtn]');
  }

  // ---- what the launch configuration says; a unit that it lacks is none

  setBannerId(id?: string): void {
    this.idDict[cst.BannerADType.NORMAL] = id;
  }

  setVideoId(id?: string): void {
    this.idDict[cst.VideoADType.NORMAL] = id;
  }

  setInsertId(id?: string): void {
    this.idDict[cst.InsertADType.NORMAL] = id;
  }

  setFeedId(id?: string): void {
    this.idDict[cst.FeedADType.NORMAL] = id;
  }
}

/** Some phone shops bring rows of small pictures and large banners as well; only one kind shows at a time. */
export default class AndroidAdCtrler extends AndroidBaseAdCtrler {
  protected override callbacks(): Record<string, unknown> {
    const only =
      (shown: string, ...hidden: (() => void)[]) =>
      () => {
        console.log('[unionSdkCallback]', shown);
        for (const hide of hidden) hide();
      };
    const banner = () => this.hideBannerAd();
    const block = () => this.hideBlockAd();
    const native = () => this.hideNativeAd();
    const unionSdkCallback = {
      onBannerShow: only('banner', block, native),
      onNativeAdvanceGroupBannerShow: only('block', banner, native),
      onNativeAdvanceBigBannerShow: only('native', block, banner),
    };
    return { ...super.callbacks(), unionSdkCallback };
  }

  showBlockAd(): void {
    if (fw.isANDROID_OPPO) call('showNativeAdvanceGroupBanner');
  }

  hideBlockAd(): void {
    if (fw.isANDROID_OPPO) call('hideNativeAdvanceGroupBanner');
  }

  showNativeAd(type: string): void {
    const isOffered = fw.isANDROID_OPPO || fw.isANDROID_XIAOMI;
    if (isOffered && type === cst.NativeADType.BANNER) call('showNativeAdvanceBigBanner');
  }

  hideNativeAd(): void {
    if (fw.isANDROID_OPPO || fw.isANDROID_XIAOMI) call('hideNativeAdvanceBigBanner');
  }

  override showMoreGameBtn(node?: Node): void {
    if (node && (fw.isANDROID_PLOVA || fw.isANDROID_OPPO)) node.active = true;
  }
}
