/** What the game asks and tells its backend. Without a configured address nothing is sent, and the answer is nothing. */
import { device, loop } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { isMap } from '../../packages/fw-rek/FrameWork/fw_rek_framework/util/fw_rek_LocalStorageObject.ts';
import { settings } from '../config/settings.ts';
import { cst } from '../config/wib_rek_const.ts';
import { callNative } from '../util/host.ts';
import { iOS_decode } from './iOSDecode.ts';
import { launchDefaults } from './lauchConfig.ts';

/** What was asked for lies at `data.data`. */
export interface Answer {
  data: { data?: unknown };
}

export interface ShareInfo {
  title: string;
  imageUrl: string;
  id: number | string;
  position: number;
}

/** Another game that is recommended in a slot of the screen. */
export interface AdsInfo {
  slot: string;
  appId: string;
  adWxAppId?: string;
  image: string;
  icon?: string;
  path: string;
  title?: string;
  type?: number;
  id?: number | string;
  weight?: number;
}

/** The records of a list, whatever else the answer holds. */
function recordsOf<T>(answer?: Answer): T[] {
  const payload = answer?.data.data;
  const list = isMap(payload) ? payload.list : payload;
  return Array.isArray(list) ? (list.filter(isMap) as T[]) : [];
}

/** Takes over the answer as far as it is of the kind that the game reads. */
function merge(lauchConfig: Record<string, any>, answer: Record<string, unknown>): void {
  for (const [key, value] of Object.entries(answer)) {
    if (key === '__proto__' || (typeof value === 'object' && value !== null)) continue;
    // A text in place of this number follows the condition of the same name.
    const mustBeNumber = typeof lauchConfig[key] === 'number' && key !== 'fullScreenAd';
    if (!mustBeNumber) lauchConfig[key] = value;
    else if (value !== '' && value !== null && Number.isFinite(Number(value))) lauchConfig[key] = Number(value);
  }
}

export const backend = () => ({
  lauchConfig: launchDefaults(),
  /** 1 in review mode, which hides half of the game. */
  isAuditing: 0,
  /** 1 shows all entry points of the home scene. */
  isShieldIP: 1,
  shareList: [] as ShareInfo[],
  /** The card that a level sent out last. */
  statisticsData: undefined as ShareInfo | undefined,
  adsList: [] as AdsInfo[],
  url: {
    path: settings.releaseMode ? settings.releaseApi : settings.api,
    info: 'info',
    shield_ip: 'shield_ip',
    ads_list: 'ads_list',
    share_list: 'share_list',
    path6: settings.api,
    path7: settings.releaseApi,
  },

  httpRequest(
    address: string,
    params: Record<string, string | number>,
    done: (answer?: Answer) => void,
    _flag = false,
    method: 'GET' | 'POST' = 'GET',
  ): void {
    if (!this.url.path) loop.after(0, () => done());
    else device.request({ url: address, method, params }, json => done(isMap(json) ? { data: json } : undefined));
  },

  /** Asks again whether all entry points may be shown. */
  reFreshHttpRequestShieldIP(): void {
    this.ask(this.url.shield_ip, answer => {
      const payload = answer?.data.data;
      if (isMap(payload)) this.isShieldIP = Number.parseInt(String(payload.is_enable), 10);
    });
  },

  /** Takes over a launch configuration; true when there was one. Without an answer the run is in review mode. */
  takeLaunchAnswer(answer?: Answer): boolean {
    const payload = answer?.data.data;
    if (!answer || Array.isArray(payload)) {
      this.isAuditing = 1;
      return false;
    }
    const config = iOS_decode(payload);
    if (!config) return false;
    const { lauchConfig } = this;
    merge(lauchConfig, config);
    this.isAuditing = Math.trunc(Number(config.isAuditing)) || 0;
    console.log('设置在线广告id', lauchConfig);
    fw.sdk.setBannerId(lauchConfig.bannerKey);
    fw.sdk.setInsertId(lauchConfig.fullvideoKey);
    fw.sdk.setVideoId(lauchConfig.rewardVideoKey);
    fw.sdk.setFeedId(lauchConfig.feedKey);
    if (fw.isIOS && lauchConfig.isAdsTrack) callNative('AppController', 'gainGameState');
    return true;
  },

  /** Whether the launch configuration's switch of that name is on. */
  getConditionByTag(tag: string): boolean {
    const value = this.lauchConfig[tag];
    return !!value && value !== '0' && value !== 'false';
  },

  httpRequestAds(): void {
    this.ask(this.url.ads_list, answer => {
      console.log('广告信息：', answer);
      this.adsList = recordsOf(answer);
    });
  },

  httpRequestShare(): void {
    this.ask(this.url.share_list, answer => {
      this.shareList = recordsOf(answer);
    });
  },

  /** A request that says which edition asks. */
  ask(path: string, done: (answer?: Answer) => void, more: Record<string, string> = {}): void {
    this.httpRequest(this.url.path + path, { app_name: cst.AppConst.BMS_APP_NAME, ...more }, done);
  },

  /** 3 a level's share, 4 a share to a group. */
  getShareInfo(position: number): ShareInfo | null {
    return this.shareList.find(share => Number(share.position) === position) ?? null;
  },

  /** The button for other games takes turns where its slot has several. */
  getAdsInfo<Slot extends string>(slot: Slot): AdsInfo | (Slot extends 'icon' ? AdsInfo[] : never) | undefined {
    const found = this.adsList.filter(entry => entry.slot === slot);
    return (slot === 'icon' && found.length > 1 ? found : found[0]) as AdsInfo;
  },

  // ---- Idle: nothing in this edition asks for these

  reFreshHttpRequestConfig(): void {
    console.log('[reFreshHttpRequestConfig]重新请求bms参数');
    if (!this.url.path) return;
    const take = (answer?: Answer) => this.takeLaunchAnswer(answer) && this.httpRequestAds();
    this.ask(this.url.info, take, { version: cst.AppConst.BMS_VERSION });
  },

  isAuditingOrIp(): boolean {
    return this.isAuditing === 0 && this.isShieldIP === 0;
  },
});
