/** What the shared object asks of the device and of the app around the game; elsewhere it does nothing. */
import { device, loop, pick, type Sprite, view } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { settings } from '../config/settings.ts';
import { callNative, host } from '../util/host.ts';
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

function report(kind: string, record: object): void {
  const { statistics } = settings;
  if (!statistics) return;
  device.request({ url: statistics, method: 'POST', params: { kind, record: JSON.stringify(record) } }, () => {});
}

function track(name: string, params: unknown, text: string): void {
  if (!fw.isIOS) return;
  report('custom', { name, params });
  callNative('AppController', 'customTrackerWithName:andDictString:', name, text);
}

export const hostServices = () => ({
  wechatVersion: '',
  wechatSDKVersion: '',
  wechatScreenWidth: 0,
  wechatScreenHeight: 0,
  compareVersion,

  /** One long vibration. */
  addVibrate(): void {
    if (fw.isIOS) callNative('AppController', 'ddd3');
    else if (fw.isANDROID) callNative('AppActivity', 'vibrate');
    else if (fw.isWxLike) host()?.vibrateLong?.();
  },

  // ---- events for statistics

  sendUmEvent(event: { st1: string; st2: string; st3: string }): void {
    report('event', event);
  },

  /** 5 after a share, 6 after a tap on another game. */
  sendStatistics(kind: number, record: Record<string, unknown>): void {
    report(String(kind), record);
  },

  subEvent(name: string, _more?: unknown): void {
    if (fw.isANDROID) callNative('AppActivity', 'sendMsg', name);
  },

  /** Events of a player's first three days are counted on their own. */
  countForNewPlayers(event: string): void {
    const day = device.now().getDate() - fw.lsd.firstLoginday.value;
    if (day >= 0 && day < 3) this.subEvent(`new_user_day${day + 1}_${event}`);
  },

  iOSCustomTrackerWithName(name: string, params?: unknown): void {
    console.log('苹果端埋点----', name, params ?? '');
    track(name, params, params === undefined ? '' : JSON.stringify(params));
  },

  /** The first hundred levels of the main line are counted one by one. */
  trackLevel(name: string): void {
    const { currentGameIndex, currentLevel } = fw.cls.lvIndex;
    if (currentGameIndex === 0 && currentLevel <= 100)
      this.iOSCustomTrackerWithName(name + String(currentLevel).padStart(3, '0'));
  },

  new_user_Day_statistic(name: string): void {
    const day = this.getPlayDayNum();
    if (day !== -1) track(day + name, '', '');
  },

  // ---- the app and the phone

  iOSonCommentBtn(): void {
    if (fw.isIOS) callNative('AppController', 'onCommentBtn');
  },

  /** A phone with a notch. */
  isIphoneX(): boolean {
    return view.screenRatio > 2;
  },

  /** On how many days the game has been played, -1 for none. */
  getPlayDayNum(): number {
    return device.store.read('playAllDay')?.split(',').length ?? -1;
  },

  hideLoading(): void {
    host()?.hideLoading?.();
  },

  getWechatSystemInfo(): void {
    const info = host()?.getSystemInfoSync?.();
    this.wechatVersion = info?.version ?? '';
    this.wechatSDKVersion = info?.SDKVersion ?? '';
    this.wechatScreenWidth = info?.screenWidth ?? 0;
    this.wechatScreenHeight = info?.screenHeight ?? 0;
  },

  toOtherSmallGame(appId: string, _image?: string, path?: string): void {
    host()?.navigateToMiniProgram?.({ appId, path });
  },

  /** Shares the game, and answers with 1 when it went out. In WeChat the callers share by themselves. */
  toQQPlayShare(done: (shared: 0 | 1) => void): void {
    if (fw.isWX) loop.after(0, () => done(0));
    else fw.sdk.share({ title: pick(words.shareTitles) }, shared => done(shared ? 1 : 0));
  },

  createImage(sprite: Sprite, url: string): void {
    sprite.pic = url;
  },

  // ---- Idle: nothing in this edition asks for these

  CustomStat(name: string, params?: unknown): void {
    report('custom', { name, params });
  },

  hiddenIosAd(): void {
    if (fw.isIOS) callNative('AppController', 'hiddenAD');
  },

  isIOSNav(): boolean {
    return fw.isIOS;
  },

  isAndroidNav(): boolean {
    return fw.isANDROID;
  },

  isBiggerThanWechatVersion(version: string): boolean {
    return isAtLeast(this.wechatVersion, version);
  },

  isBiggerThanWechatSDKVersion(version: string): boolean {
    return isAtLeast(this.wechatSDKVersion, version);
  },
});
