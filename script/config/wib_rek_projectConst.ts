/** Who the game is to its backend, for each platform that a build can be made for. */
import { Platform as P } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { settings } from './settings.ts';

const CODE = 'tulv';
const ANDROID = `${CODE}apk`;

/** Name and version that the backend knows. */
type Identity = readonly [name: string, version: string];

const IDENTITIES: Partial<Record<P, Identity>> = {
  [P.WECHAT_GAME]: ['blemkatpk', '9.9.9test'],
  [P.BAIDU_GAME]: [`${CODE}bd`, '1.0.8'],
  [P.QQ_MINI]: [`${CODE}qq`, '1.0.11'],
  [P.NV_IPHONE]: [`${CODE}ios`, '1.5.3'],
  // Native Android: the ad adapters take everything from the first letter on as the channel.
  [P.NV_ANDROID_NORMAL]: [ANDROID, '1.0.8zarnhb'],
  [P.NV_ANDROID_SIX_K_PLAY]: [ANDROID, '1.0.11sixkw'],
  [P.NV_ANDROID_TAVRIN_BOX]: [ANDROID, '1.0.7tavrinbox'],
  [P.NV_ANDROID_OPPO]: [ANDROID, '1.0.25oppo'],
  [P.NV_ANDROID_VIVO]: [ANDROID, '1.0.8vivo'],
  [P.NV_ANDROID_XIAOMI]: [ANDROID, '1.0.25xm'],
  [P.NV_ANDROID_UC]: [ANDROID, '1.0.7uc'],
  [P.NV_ANDROID_BAIDU]: [ANDROID, '1.0.7bd'],
  [P.NV_ANDROID_KS]: [ANDROID, '1.0.7ks'],
  [P.NV_ANDROID_TAPTAP]: [ANDROID, '1.0.12taptap'],
  [P.NV_ANDROID_YLH]: [ANDROID, '1.0.10ylh'],
  [P.NV_ANDROID_JL]: [ANDROID, '1.0.11juliang'],
  [P.NV_ANDROID_JH]: [ANDROID, '1.0.12juhe'],
  [P.NV_ANDROID_PLOVA]: [ANDROID, '1.0.11plova'],
  [P.NV_ANDROID_SHUZHI]: [ANDROID, '1.0.11shuzhi'],
  [P.NV_ANDROID_233SHUZHI]: [ANDROID, `1.0.11${CODE}233shuzhi`],
  [P.NV_ANDROID_233]: [ANDROID, `1.0.11${CODE}233`],
  [P.NV_ANDROID_QIY]: [ANDROID, '1.0.13aqy'],
  [P.NV_ANDROID_MOLI]: [ANDROID, '1.0.15molily'],
  [P.ZJTD]: ['Sorvethtoutiao', '1.0.41'],
  [P.OPPO_GAME]: [`${CODE}oppo`, '1.0.33'],
  [P.H5_4399]: [`${CODE}4399`, '1.1.0'],
  [P.H5_QTT]: ['gvntqtt', '1.0.10'],
  [P.APPLINK_QTT]: [`${CODE}qttapk`, '1.0.8qttapk'],
  [P.H5_MOLI]: [`${CODE}Moli`, '1.2.2'],
  [P.H5_UC]: [`${CODE}uc`, '1.0.9'],
  [P.VIVO_GAME]: [`${CODE}vivo`, '1.0.8'],
  [P.SINA]: [`${CODE}WB`, '1.0.4'],
  [P.H5_ZHANG_YU]: [`${CODE}WB`, '1.0.0'],
  [P.XIAOMI_GAME]: [`${CODE}xm`, '1.0.7'],
  [P.JKW_GAME]: [`${CODE}jkw`, '1.0.10'],
  [P.H5_360]: [`${CODE}360`, '1.0.1'],
  [P.H5_DAREN]: [`${CODE}h5daren`, '1.0.39H5'],
};
const DEVELOPMENT: Identity = [`${CODE}_dev`, '1.0.0'];

export const ProjectConst = {
  AppConst: {
    /** Sent with the load reports of both QTT editions. */
    APPLINK_QTT_APPID: settings.qttAppId,
  },
  /** Without a platform it is the development build. */
  identityOf: (platform?: P): Identity => (platform === undefined ? undefined : IDENTITIES[platform]) ?? DEVELOPMENT,
};
