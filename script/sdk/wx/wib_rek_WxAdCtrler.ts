/** Ads of WeChat, and of all hosts that offer theirs in the same way: what is different stands in their row. */
import { loop, type Node } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import type { MiniGame } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_hosts.ts';
import {
  type IADCtrler,
  VideoADFailCode,
  type VideoResult,
} from '../../../packages/fw-rek/FrameWork/fw_rek_framework/sdk/fw_rek_IControllers.ts';
import { settings } from '../../config/settings.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { type HostAd, host } from '../../util/host.ts';
import { type AdUnits, tellMissing } from '../base/adUnits.ts';
import { BannerCtrler } from '../base/BannerCtrler.ts';
import { placeOnScreen } from '../base/screen.ts';
import { GIVEN_UP, NOT_LOADED, VideoTurn } from '../base/VideoTurn.ts';

type Create = (options: object) => HostAd | undefined;

/** Milliseconds from one video to the next. */
const GAP = 1000;
/** Seconds that a video may take to load. */
const LOADING = 20;

/** Settles when the ad can be shown. Some hosts promise it, some tell it by an event, some show at once. */
async function loaded(ad: HostAd): Promise<unknown> {
  const loading = ad.load?.();
  if (typeof loading?.then === 'function') return loading;
  if (!ad.load || !ad.onLoad) return undefined;
  return new Promise((resolve, reject) => {
    ad.onLoad?.(resolve);
    ad.onError?.(reject);
  });
}

export default class WxAdCtrler implements IADCtrler {
  protected readonly turn = new VideoTurn(GAP);
  protected readonly bannerC: BannerCtrler;

  constructor(
    protected readonly idDict: AdUnits,
    protected readonly row: MiniGame,
  ) {
    this.log('ctor', idDict);
    this.bannerC = new BannerCtrler(`${row.log}][banner`);
  }

  protected log(operation: string, ...told: unknown[]): void {
    console.log(`[${this.row.log}][${operation}]`, ...told);
  }

  /** An ad of the host; nothing where it has none of the kind, or refuses. */
  protected create(kind: string, unit: string | undefined, more: object = {}): HostAd | undefined {
    const { unit: name, appSid } = this.row;
    const options = { ...(name && { [name]: unit }), ...(appSid && { appSid: settings.baiduAppSid }), ...more };
    return host<Record<string, Create>>()?.[kind]?.(options);
  }

  protected offers(kind: string): boolean {
    return typeof host<Record<string, Create>>()?.[kind] === 'function';
  }

  // ---- rewarded videos

  showVideoAD(done: VideoResult, videoType: string = cst.VideoADType.NORMAL): void {
    const { app = '', video: kind, unit: needsUnit } = this.row;
    const tooOld = `不支持视频广告，请更新${app}版本`;
    if (!this.offers(kind)) {
      done(tooOld, VideoADFailCode.NOT_SUPPORT);
      return;
    }
    if (this.turn.refuses(done)) return;
    const unit = this.idDict[videoType] || this.idDict.default_vid;
    if (!unit && needsUnit) {
      tellMissing('VITE_VIDEO_UNIT');
      done(`未知广告类型v:${videoType}`, VideoADFailCode.UNKNOW_TYPE);
      return;
    }
    this.log('showVideoAD', unit);
    const video = this.create(kind, unit);
    if (!video) {
      done(`${tooOld}:${videoType}`, VideoADFailCode.NOT_SUPPORT);
      return;
    }
    this.play(video, this.turn.begin(done));
  }

  private play(video: HostAd, end: VideoResult): void {
    const complain = (error: unknown) => console.error(`[${this.row.log}][showVideoAD] error`, error);
    let isPromised = true;
    const heardError = (error: unknown) => {
      complain(error);
      video.offError?.(heardError);
      if (!isPromised) end(NOT_LOADED, VideoADFailCode.AD_ERROR);
    };
    const closed = (result?: { isEnded?: boolean }) => {
      console.log(`[${this.row.log}][videoAd][onClose]`, result);
      video.offError?.(heardError);
      video.offClose?.(closed);
      if (!this.turn.isRunning(end)) return;
      if (result?.isEnded) this.watched();
      // Old hosts say nothing at all after a video.
      end(!result || result.isEnded ? '' : '未完整观看视频广告', VideoADFailCode.NOT_COMPLITE);
    };
    const failed = (error: unknown, code = VideoADFailCode.AD_ERROR) => {
      loop.cancel(waiting);
      complain(error);
      video.offClose?.(closed);
      end(NOT_LOADED, code);
    };
    fw.cls.audio.pause_music();
    video.onError?.(heardError);
    video.onClose?.(closed);
    const waiting = loop.after(LOADING, () => failed('too late', GIVEN_UP));
    const show = () => {
      loop.cancel(waiting);
      // Whoever was told that it did not come must not have to watch it.
      if (!this.turn.isRunning(end)) return undefined;
      // Another scene may have begun its music meanwhile.
      fw.cls.audio.pause_music();
      const shown = video.show();
      isPromised = !!shown;
      return shown;
    };
    loaded(video).then(show).catch(failed);
  }

  /** The host says that a video was watched to its end. */
  protected watched(): void {}

  // ---- other ads

  showInsertAd(insertType: string): unknown {
    if (!this.offers('createInterstitialAd')) return `不支持插屏广告，请更新${this.row.app ?? ''}版本`;
    const unit = this.idDict[insertType];
    if (!unit && this.row.unit !== '') tellMissing('VITE_INTERSTITIAL_UNIT');
    this.log('showInsertAd', unit);
    const ad = this.create('createInterstitialAd', unit);
    if (ad) this.showOnce(ad, '插屏广告出现');
    return undefined;
  }

  protected showOnce(ad: HostAd, told: string, failed: () => void = () => {}): void {
    const complain = (error: unknown) => {
      console.error(`[${this.row.log}]`, error);
      failed();
    };
    loaded(ad)
      .then(() => ad.show())
      .then(() => console.log(told), complain);
  }

  createBannerAd(): null {
    return null;
  }

  showBannerAd_withNode(type: string, node: Node, shown?: () => void): void {
    if (this.row.shows === 'unless reviewed' && !this.canShowBanner) return;
    const unit = this.idDict[type] || this.idDict.default_bid;
    if (!unit && this.row.unit !== '') {
      tellMissing('VITE_BANNER_UNIT');
      return;
    }
    const { left, top, width, height } = placeOnScreen(node);
    const create = () => {
      const banner = this.create('createBannerAd', unit, { style: { left, top, width } });
      // The host chooses the height; the lower edge stays.
      banner?.onResize?.(size => {
        if (banner.style) banner.style.top = top + height - size.height;
      });
      return banner;
    };
    this.bannerC.show(`${unit} at ${left}, ${top}`, create, shown);
  }

  hideBannerAd(): void {
    this.bannerC.hide();
  }

  destoryBannerAd(): void {
    this.bannerC.destroy();
  }

  /** The game's own button for other games shows where the host can open them. */
  showMoreGameBtn(node?: Node): void {
    this.log('showMoreGameBtn');
    if (!this.row.moreGames || !node) return;
    if (host()?.navigateToMiniProgram) node.active = true;
    else console.error('没有跳转其他小游戏方法');
  }

  // ---- what the launch configuration says

  setBannerId(id?: string): void {
    if (!this.row.fixedBanner) this.adopt(id, 'default_bid', cst.BannerADType.NORMAL);
  }

  setVideoId(id?: string): void {
    this.adopt(id, 'default_vid', cst.VideoADType.NORMAL);
  }

  setInsertId(id?: string): void {
    this.adopt(id, cst.InsertADType.NORMAL);
  }

  protected adopt(id: string | undefined, ...reasons: string[]): void {
    if (id) for (const reason of reasons) this.idDict[reason] = id;
  }

  get canShowVideoAD(): boolean {
    const { shows } = this.row;
    return shows !== 'never told' && (!shows || Number(kwibo_vut_Common.isAuditing) === 0);
  }

  get canShowBanner(): boolean {
    return this.canShowVideoAD;
  }
}
