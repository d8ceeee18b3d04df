/** What the shared object asks of the device and of the app around the game; elsewhere it does nothing. */
import { device, loop, pick, type Sprite, view } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { callNative, type HostVideo, host } from '../util/host.ts';
import { Backend } from './Backend.ts';
import { words } from './words.ts';

/** Below zero when the first of two dotted versions is the older one. */
function compareVersion(a: string, b: string): number {
  const [left, right] = [a, b].map(version => version.split('.').map(part => Number.parseInt(part, 10) || 0));
  for (let i = 0; i < Math.max(left.length, right.length); i++) {
    const difference = (left[i] ?? 0) - (right[i] ?? 0);
    if (difference) return Math.sign(difference);
  }
  return 0;
}

const isAtLeast = (version: string, wanted: string) => !!version && !!wanted && compareVersion(version, wanted) >= 0;

export class HostServices extends Backend {
  wechatVersion = '';
  wechatSDKVersion = '';
  wechatScreenWidth = 0;
  wechatScreenHeight = 0;
  videoAd?: HostVideo;
  readonly compareVersion = compareVersion;

  /** One long vibration. */
  addVibrate(): void {
    if (fw.isIOS) callNative('AppController', 'ddd3');
    else if (fw.isANDROID) callNative('AppActivity', 'vibrate');
    else if (fw.isWxLike) host()?.vibrateLong?.();
    else device.vibrate(400);
  }

  subEvent(name: string, _more?: unknown): void {
    if (fw.isANDROID) callNative('AppActivity', 'sendMsg', name);
  }

  /** Events of a player's first three days are counted on their own. */
  countForNewPlayers(event: string): void {
    const day = device.now().getDate() - fw.lsd.firstLoginday.value;
    if (day >= 0 && day < 3) this.subEvent(`new_user_day${day + 1}_${event}`);
  }

  iOSCustomTrackerWithName(name: string, params?: unknown): void {
    console.log('苹果端埋点----', name, params ?? '');
    this.track(name, params, params === undefined ? '' : JSON.stringify(params));
  }

  new_user_Day_statistic(name: string): void {
    const day = this.getPlayDayNum();
    if (day !== -1) this.track(day + name, '', '');
  }

  private track(name: string, params: unknown, text: string): void {
    if (!fw.isIOS) return;
    this.CustomStat(name, params);
    callNative('AppController', 'customTrackerWithName:andDictString:', name, text);
  }

  iOSonCommentBtn(): void {
    if (fw.isIOS) callNative('AppController', 'onCommentBtn');
  }

  hiddenIosAd(): void {
    if (fw.isIOS) callNative('AppController', 'hiddenAD');
  }

  isIOSNav(): boolean {
    return fw.isIOS;
  }

  isAndroidNav(): boolean {
    return fw.isANDROID;
  }

  /** A phone with a notch. */
  isIphoneX(): boolean {
    return view.ratio > 2;
  }

  /** On how many days the game has been played, -1 for none. */
  getPlayDayNum(): number {
    return device.store.read('playAllDay')?.split(',').length ?? -1;
  }

  hideLoading(): void {
    host()?.hideLoading?.();
  }

  getWechatSystemInfo(): void {
    const info = host()?.getSystemInfoSync?.();
    this.wechatVersion = info?.version ?? '';
    this.wechatSDKVersion = info?.SDKVersion ?? '';
    this.wechatScreenWidth = info?.screenWidth ?? 0;
    this.wechatScreenHeight = info?.screenHeight ?? 0;
  }

  isBiggerThanWechatVersion(version: string): boolean {
    return isAtLeast(this.wechatVersion, version);
  }

  isBiggerThanWechatSDKVersion(version: string): boolean {
    return isAtLeast(this.wechatSDKVersion, version);
  }

  /** The host's own rewarded video; its end is told to the component that asked. */
  createVideo(asker: HostVideo['bind_this']): void {
    const video = host()?.createRewardedVideoAd?.({ adUnitId: this.lauchConfig.rewardVideoKey });
    if (!video) return;
    video.bind_this = asker;
    video.onClose(result => video.bind_this?.adSuccessPlay?.(result));
    this.videoAd = video;
  }

  loadVideo(done: () => void): void {
    this.videoAd?.load().then(done, error => console.error('[loadVideo]', error));
  }

  releaseVideo(): void {
    if (this.videoAd) this.videoAd.bind_this = undefined;
    this.videoAd = undefined;
  }

  toOtherSmallGame(appId: string, _image?: string, path?: string): void {
    host()?.navigateToMiniProgram?.({ appId, path });
  }

  /** Shares the game and always answers: 1 when it went out. In WeChat the callers share by themselves. */
  toQQPlayShare(done: (shared: 0 | 1) => void): void {
    if (fw.isWX) loop.after(0, () => done(0));
    else fw.sdk.share({ title: pick(words.shareTitles) }, shared => done(shared ? 1 : 0));
  }

  createImage(sprite: Sprite, url: string): void {
    sprite.pic = url;
  }
}
