/**
 * What a build can be made for: each host is one row here. Hosts whose ads are those of WeChat's kind need no more;
 * another kind of ads also needs its controller in `script/sdk/platformCtrlers.ts`. New rows go to the end: the place
 * of a row is its number.
 */

const CODE = 'tulv';
const APK = `${CODE}apk`;
const VIDEO = 'createRewardedVideoAd';
const UNIT = 'adUnitId';

/** An app with a global object like WeChat's. */
export interface MiniGame {
  /** Name and version under which the backend knows the game there. */
  identity: readonly [name: string, version: string];
  /** Its global object. */
  global: string;
  /** The operation that makes a rewarded video. */
  video: string;
  /** How it calls an ad unit; "" where it asks for none. */
  unit: string;
  /** Begins the lines that the console shows. */
  log: string;
  /** Which controller asks for its ads, if it is not WeChat's. */
  ads?: 'qq' | 'toutiao' | 'oppo' | 'uc';
  /** What the player calls the app, where a text names it. */
  app?: string;
  /** Asks for the id of our app with every ad. */
  appSid?: true;
  /** The launch configuration does not change the banner's unit. */
  fixedBanner?: true;
  /** Whether ads may be shown: not while the game is under review, or as if never. */
  shows?: 'unless reviewed' | 'never told';
  /** The game's own button for other games leads somewhere. */
  moreGames?: true;
  /** A share may stand for a rewarded video. */
  shares?: true;
  /** The levels come with the game there; elsewhere they lie in a package of their own. */
  onePackage?: true;
}

/** An app that the game reaches in another way, or none at all. */
export interface OtherHost {
  identity: MiniGame['identity'];
  ads: 'android' | 'gathered' | 'ios' | 'qtt' | '4399' | 'pretended';
}

export type Host = MiniGame | OtherHost;

const DEVELOPMENT: OtherHost = { identity: [`${CODE}_dev`, '1.0.0'], ads: 'pretended' };
/** Ad controllers take everything from the version's first letter on as the channel. */
const android = (version: string, ads: OtherHost['ads'] = 'android'): OtherHost => ({ identity: [APK, version], ads });

const HOSTS = {
  UNKNOWN: DEVELOPMENT,
  WECHAT_GAME: {
    identity: ['blemkatpk', '9.9.9test'],
    global: 'wx',
    video: VIDEO,
    unit: UNIT,
    log: 'WxAdCtrler',
    app: '微信',
    moreGames: true,
    shares: true,
  },
  BAIDU_GAME: {
    identity: [`${CODE}bd`, '1.0.8'],
    global: 'swan',
    video: VIDEO,
    unit: UNIT,
    log: 'BdAdCtrler',
    appSid: true,
    fixedBanner: true,
    shares: true,
  },
  QQ_MINI: {
    identity: [`${CODE}qq`, '1.0.11'],
    global: 'qq',
    video: VIDEO,
    unit: UNIT,
    ads: 'qq',
    log: 'qqMiniAdCtrler',
    moreGames: true,
    shares: true,
  },
  NV_ANDROID_NORMAL: android('1.0.8zarnhb'),
  NV_ANDROID_SIX_K_PLAY: android('1.0.11sixkw'),
  NV_ANDROID_TAVRIN_BOX: android('1.0.7tavrinbox'),
  NV_ANDROID_OPPO: android('1.0.25oppo'),
  NV_ANDROID_VIVO: android('1.0.8vivo'),
  NV_ANDROID_XIAOMI: android('1.0.25xm'),
  NV_ANDROID_UC: android('1.0.7uc'),
  NV_ANDROID_BAIDU: android('1.0.7bd'),
  NV_ANDROID_KS: android('1.0.7ks'),
  NV_ANDROID_TAPTAP: android('1.0.12taptap'),
  NV_ANDROID_YLH: android('1.0.10ylh'),
  NV_ANDROID_JL: android('1.0.11juliang'),
  NV_ANDROID_JH: android('1.0.12juhe', 'gathered'),
  NV_ANDROID_PLOVA: android('1.0.11plova'),
  NV_ANDROID_SHUZHI: android('1.0.11shuzhi'),
  NV_ANDROID_233SHUZHI: android(`1.0.11${CODE}233shuzhi`),
  NV_ANDROID_233: android(`1.0.11${CODE}233`),
  NV_ANDROID_QIY: android('1.0.13aqy'),
  NV_ANDROID_MOLI: android('1.0.15molily'),
  NV_IPHONE: { identity: [`${CODE}ios`, '1.5.3'], ads: 'ios' },
  BS_ANDROID: DEVELOPMENT,
  BS_IPHONE: DEVELOPMENT,
  ZJTD: {
    identity: ['Sorvethtoutiao', '1.0.41'],
    global: 'tt',
    video: VIDEO,
    unit: UNIT,
    ads: 'toutiao',
    log: 'ToutiaoAdCtrler',
    app: '头条',
    fixedBanner: true,
    shares: true,
    onePackage: true,
  },
  H5_4399: { identity: [`${CODE}4399`, '1.1.0'], ads: '4399' },
  OPPO_GAME: {
    identity: [`${CODE}oppo`, '1.0.33'],
    global: 'qg',
    video: VIDEO,
    unit: UNIT,
    ads: 'oppo',
    log: 'OppoAdCtrler',
    shows: 'unless reviewed',
  },
  H5_QTT: { identity: ['gvntqtt', '1.0.10'], ads: 'qtt' },
  APPLINK_QTT: { identity: [`${CODE}qttapk`, '1.0.8qttapk'], ads: 'qtt' },
  H5_MOLI: { identity: [`${CODE}Moli`, '1.2.2'], global: 'moli', video: VIDEO, unit: UNIT, log: 'H5_MoliAdCtrler' },
  H5_UC: {
    identity: [`${CODE}uc`, '1.0.9'],
    global: 'uc',
    video: 'createRewardVideoAd',
    unit: '',
    ads: 'uc',
    log: 'UCAdCtrler',
    fixedBanner: true,
    onePackage: true,
  },
  SINA: {
    identity: [`${CODE}WB`, '1.0.4'],
    global: 'wb',
    video: VIDEO,
    unit: UNIT,
    log: 'SinaAdCtrler',
    fixedBanner: true,
    shares: true,
  },
  H5_ZHANG_YU: { identity: [`${CODE}WB`, '1.0.0'], global: 'zhangyu', video: VIDEO, unit: UNIT, log: 'H5_ZYAdCtrler' },
  VIVO_GAME: {
    identity: [`${CODE}vivo`, '1.0.8'],
    global: 'qg',
    video: VIDEO,
    unit: 'posId',
    log: 'VivoAdCtrler',
    fixedBanner: true,
    shows: 'unless reviewed',
    onePackage: true,
  },
  XIAOMI_GAME: { identity: [`${CODE}xm`, '1.0.7'], global: 'qg', video: VIDEO, unit: UNIT, log: 'XiaoMiAdCtrler' },
  JKW_GAME: {
    identity: [`${CODE}jkw`, '1.0.10'],
    global: 'qg',
    video: VIDEO,
    unit: UNIT,
    log: 'JkwAdCtrler',
    shows: 'never told',
    onePackage: true,
  },
  H5_360: { identity: [`${CODE}360`, '1.0.1'], global: 'qh', video: VIDEO, unit: UNIT, log: 'H5_360AdCtrler' },
  /** The promoters' edition only pretends. */
  H5_DAREN: { identity: [`${CODE}h5daren`, '1.0.39H5'], ads: 'pretended' },
} satisfies Record<string, Host>;

type PlatformName = keyof typeof HOSTS;
const names = Object.keys(HOSTS) as PlatformName[];

/** The number of a host's row. */
export type Platform = number;
export const Platform = Object.fromEntries(names.map((name, place) => [name, place])) as {
  readonly [name in PlatformName]: Platform;
};

/** Without a platform it is a browser, where the game is developed. */
export const hostRow = (platform?: Platform): Host => (platform === undefined ? DEVELOPMENT : HOSTS[names[platform]]);
