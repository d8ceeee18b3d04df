/** The one object through which all code asks on which platform the game runs and reaches its services. */
import { guard } from '../../../../engine/index.ts';
import { type BlackBoard, entries } from './fw_rek_BlackBoard.ts';
import { hostRow, Platform } from './fw_rek_hosts.ts';
import { SdkMgr, type SdkMgrConfig } from './sdk/fw_rek_SdkMgr.ts';
import { Util } from './util/fw_rek_Util.ts';

export { Platform };

const P = Platform;
const ANDROID = Array.from({ length: P.NV_ANDROID_MOLI - P.NV_ANDROID_NORMAL + 1 }, (_, i) => P.NV_ANDROID_NORMAL + i);

/** Each question with the platforms on which its answer is yes. */
const HOLDS_ON = {
  isWxLike: [P.WECHAT_GAME, P.BAIDU_GAME, P.ZJTD, P.QQ_MINI],
  isNative: [...ANDROID, P.NV_IPHONE],
  isBD: [P.BAIDU_GAME],
  isQQ: [P.QQ_MINI],
  isIOS: [P.NV_IPHONE],
  isANDROID: ANDROID,
  isANDROID_NORMAL: [P.NV_ANDROID_NORMAL],
  isANDROID_SIX_K_PLAY: [P.NV_ANDROID_SIX_K_PLAY],
  isANDROID_TAVRIN_BOX: [P.NV_ANDROID_TAVRIN_BOX],
  isANDROID_OPPO: [P.NV_ANDROID_OPPO],
  isANDROID_VIVO: [P.NV_ANDROID_VIVO],
  isANDROID_XIAOMI: [P.NV_ANDROID_XIAOMI],
  isANDROID_UC: [P.NV_ANDROID_UC],
  isANDROID_BAIDU: [P.NV_ANDROID_BAIDU],
  isANDROID_KS: [P.NV_ANDROID_KS],
  isANDROID_TAPTAP: [P.NV_ANDROID_TAPTAP],
  isANDROID_YLH: [P.NV_ANDROID_YLH],
  isANDROID_JL: [P.NV_ANDROID_JL],
  isANDROID_JH: [P.NV_ANDROID_JH],
  isANDROID_PLOVA: [P.NV_ANDROID_PLOVA],
  isANDROID_SHUZHI: [P.NV_ANDROID_SHUZHI],
  isANDROID_233SHUZHI: [P.NV_ANDROID_233SHUZHI],
  isANDROID_233: [P.NV_ANDROID_233],
  isANDROID_QIY: [P.NV_ANDROID_QIY],
  isANDROID_MOLI: [P.NV_ANDROID_MOLI],
  isZJTD: [P.ZJTD],
  isXIAOMI: [P.XIAOMI_GAME],
  isH5_4399: [P.H5_4399],
  isQTT: [P.H5_QTT, P.APPLINK_QTT],
  isH5_QTT: [P.H5_QTT],
  isAppLink_QTT: [P.APPLINK_QTT],
  isH5_UC: [P.H5_UC],
  isH5_MOLI: [P.H5_MOLI],
  isSINA: [P.SINA],
  isOPPO: [P.OPPO_GAME],
  isZHANGYU: [P.H5_ZHANG_YU],
  isVIVO: [P.VIVO_GAME],
  isJKW: [P.JKW_GAME],
  isH5_360: [P.H5_360],
  isH5_DAREN: [P.H5_DAREN],
  isWX: [P.WECHAT_GAME],
  /** Progress is kept on a server as well. */
  isNeedSyncLocal2Server: [P.H5_QTT, P.APPLINK_QTT],
} as const satisfies Record<string, readonly Platform[]>;

/** Answers that the console shows at the start, in this order. */
const SHOWN = [
  ...'isUnkown isWxLike isNative isBD isQQ isIOS isANDROID'.split(' '),
  ...Object.keys(HOLDS_ON).filter(name => name.startsWith('isANDROID_')),
  ...'isDOUYIN_LITE isZJTD isXIAOMI isH5_4399 isH5_QTT isAppLink_QTT isH5_UC isH5_MOLI isSINA isOPPO'.split(' '),
  ...'isZHANGYU isVIVO isJKW isH5_360 isH5_DAREN hasShareing'.split(' '),
];

class Predicates {
  /** Absent when the build names no platform: development in a browser. */
  pf?: Platform;
}
for (const [name, platforms] of Object.entries<readonly Platform[]>(HOLDS_ON))
  Object.defineProperty(Predicates.prototype, name, {
    get(this: Predicates) {
      return this.pf !== undefined && platforms.includes(this.pf);
    },
  });

/** Main-line levels after which a theme mode is announced. */
const ANNOUNCED_AFTER = {
  newGame1UnlockLv: 6,
  newGame2UnlockLv: 16,
  newGame3UnlockLv: 26,
  newGame4UnlockLv: 36,
  newGame5UnlockLv: 66,
  newGame6UnlockLv: 76,
  newGame7UnlockLv: 96,
} as const;
for (const [name, value] of Object.entries(ANNOUNCED_AFTER))
  Object.defineProperty(Predicates.prototype, name, { value });

const Answers = Predicates as new () => Predicates &
  Readonly<typeof ANNOUNCED_AFTER> & { readonly [name in keyof typeof HOLDS_ON]: boolean };

export interface FrameworkConfig {
  platform?: Platform;
  TestMode: boolean;
  sdkMgrConfig: SdkMgrConfig;
  bbConfig: { extendPropertys: BlackBoard };
}

export class Framework extends Answers {
  private static one?: Framework;
  static get Instance(): Framework {
    Framework.one ??= new Framework();
    return Framework.one;
  }

  readonly Platform = Platform;
  readonly Util = Util;

  TestMode = false;
  bb: BlackBoard = entries();
  sdk = new SdkMgr({});
  /** Short texts over whatever is on the screen; the scene manager brings them. */
  ui = { showToast: (_text: string): void => {} };

  startUp(config: FrameworkConfig): void {
    console.log('[Framework][startUp]', config);
    Object.assign(globalThis, { fw: this });
    if (config.TestMode) console.warn('[Framework][startUp] Framework is running with debug mode.');
    this.TestMode = config.TestMode;
    this.pf = config.platform;
    this.sdk = new SdkMgr(config.sdkMgrConfig);
    this._showPlatformConfig();
    this.bb = { ...config.bbConfig.extendPropertys };
  }

  /** On a phone the console's first lines are all there is to tell which edition runs. */
  private _showPlatformConfig(): void {
    console.log('Platform', this.pf, this.sdk);
    for (const name of SHOWN) console.log(name, (this as unknown as Record<string, boolean>)[name]);
  }

  get isUnkown(): boolean {
    return this.pf === undefined;
  }

  get isRedbagPlayer(): boolean {
    return !!this.lsd.isRedbagPlayer.value && !this.isZJTD && !this.isQTT;
  }

  get isDOUYIN(): boolean {
    return this.isZJTD && appName() === 'Douyin';
  }

  get isDOUYIN_LITE(): boolean {
    return this.isZJTD && appName() === 'douyin_lite';
  }

  get hasScreenRecording(): boolean {
    return this.isZJTD && !!toutiao()?.getGameRecorderManager;
  }

  get hasShareing(): boolean {
    return this.isUnkown || 'shares' in hostRow(this.pf);
  }
}

interface Toutiao {
  getSystemInfoSync?(): { appName?: string };
  getGameRecorderManager?(): unknown;
}

const toutiao = () => (globalThis as { tt?: Toutiao }).tt;

/** The Toutiao family runs in several apps; its host tells which. */
const appName = () => guard(() => toutiao()?.getSystemInfoSync?.()?.appName, 'host getSystemInfoSync');

export default Framework;

export const fw = Framework.Instance;
