/**
 * Which controllers serve which platform. Most hosts differ from WeChat by a row only. A browser without a host never
 * loads this.
 */
import { Platform as P } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import type { IADCtrler } from '../../packages/fw-rek/FrameWork/fw_rek_framework/sdk/fw_rek_IControllers.ts';
import type { SdkMgrConfig } from '../../packages/fw-rek/FrameWork/fw_rek_framework/sdk/fw_rek_SdkMgr.ts';
import { settings } from '../config/settings.ts';
import AndroidAdCtrler from './android/wib_jqz_AndroidAdCtrler.ts';
import AndroidJhAdCtrler from './android/wib_jqz_AndroidJhAdCtrler.ts';
import { adUnits } from './base/adUnits.ts';
import HostShareCtrler from './base/HostShareCtrler.ts';
import HostToolsCtrler from './base/HostToolsCtrler.ts';
import { pretendedCtrlers } from './fake/pretendedCtrlers.ts';
import H5_4399AdCtrler from './h5_4399/wib_jqz_H5_4399AdCtrler.ts';
import H5_QTTAdCtrler from './h5_qtt/wib_jqz_H5_QTTAdCtrler.ts';
import H5_QTTLoginCtrler from './h5_qtt/wib_jqz_H5_QTTLoginCtrler.ts';
import UCAdCtrler from './h5_uc/wib_jqz_UCAdCtrler.ts';
import IosAdCtrler from './ios/wib_zwv_IosAdCtrler.ts';
import IosPlatformToolsCtrler from './ios/wib_zwv_IosPlatformToolsCtrler.ts';
import OppoAdCtrler from './oppo/wib_jqz_OppoAdCtrler.ts';
import qqMiniAdCtrler from './qqMini/wib_rek_qqMiniAdCtrler.ts';
import ToutiaoAdCtrler from './toutiao/wib_jqz_ToutiaoAdCtrler.ts';
import ToutiaoLoginCtrler from './toutiao/wib_jqz_ToutiaoLoginCtrler.ts';
import WxAdCtrler, { type AdHost } from './wx/wib_rek_WxAdCtrler.ts';

/** Hosts whose ads are those of WeChat but for what stands here. */
const LIKE_WECHAT: Partial<Record<P, AdHost>> = {
  [P.WECHAT_GAME]: { log: 'WxAdCtrler', app: '微信' },
  [P.BAIDU_GAME]: {
    log: 'BdAdCtrler',
    more: () => ({ appSid: settings.baiduAppSid }),
    fixedBanner: true,
  },
  [P.VIVO_GAME]: { log: 'VivoAdCtrler', unit: 'posId', fixedBanner: true, shows: 'unless reviewed' },
  [P.XIAOMI_GAME]: { log: 'XiaoMiAdCtrler' },
  [P.JKW_GAME]: { log: 'JkwAdCtrler', shows: 'never told' },
  [P.SINA]: { log: 'SinaAdCtrler', fixedBanner: true },
  [P.H5_360]: { log: 'H5_360AdCtrler' },
  [P.H5_MOLI]: { log: 'H5_MoliAdCtrler' },
  [P.H5_ZHANG_YU]: { log: 'H5_ZYAdCtrler' },
};

/** Hosts with ads of their own. */
const WITH_OWN_ADS: Partial<Record<P, () => IADCtrler>> = {
  [P.QQ_MINI]: () => new qqMiniAdCtrler(adUnits()),
  [P.ZJTD]: () => new ToutiaoAdCtrler(adUnits()),
  [P.OPPO_GAME]: () => new OppoAdCtrler(adUnits()),
  [P.H5_QTT]: () => new H5_QTTAdCtrler(),
  [P.APPLINK_QTT]: () => new H5_QTTAdCtrler(),
  [P.H5_UC]: () => new UCAdCtrler({}),
  [P.H5_4399]: () => new H5_4399AdCtrler(),
  [P.NV_ANDROID_JH]: () => new AndroidJhAdCtrler(adUnits()),
  [P.NV_IPHONE]: () => new IosAdCtrler(),
};

const LOGINS: Partial<Record<P, () => SdkMgrConfig['loginCtrler']>> = {
  [P.ZJTD]: () => new ToutiaoLoginCtrler(),
  [P.H5_QTT]: () => new H5_QTTLoginCtrler(),
  [P.APPLINK_QTT]: () => new H5_QTTLoginCtrler(),
};

function adCtrlerOf(platform: P): IADCtrler {
  const like = LIKE_WECHAT[platform];
  if (like) return new WxAdCtrler(adUnits(), like);
  return WITH_OWN_ADS[platform]?.() ?? new AndroidAdCtrler(adUnits());
}

/** A browser without a host, and the promoters' edition, only pretend. */
const PRETENDS = [undefined, P.UNKNOWN, P.BS_ANDROID, P.BS_IPHONE, P.H5_DAREN];

export function platformCtrlers(platform?: P): SdkMgrConfig {
  const pretended = pretendedCtrlers();
  if (platform === undefined || PRETENDS.includes(platform)) return pretended;
  return {
    ...pretended,
    loginCtrler: LOGINS[platform]?.(),
    shareCtrler: new HostShareCtrler(),
    adCtrler: adCtrlerOf(platform),
    platformToolsCtrler: platform === P.NV_IPHONE ? new IosPlatformToolsCtrler() : new HostToolsCtrler(),
  };
}
