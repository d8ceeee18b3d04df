/** Names that the whole game agrees on: reasons for ads and shares, poses, paths. Everyone reaches them as `cst`. */
import type { Pose } from '../../engine/index.ts';

type Names<N extends string> = { readonly [name in N]: string };

/** Constants that are told apart by their names alone. */
const named = <N extends string>(prefix: string, ...names: N[]): Names<N> =>
  Object.fromEntries(names.map(name => [name, prefix + name])) as Names<N>;

const poses = <N extends Pose>(...names: N[]) => Object.fromEntries(names.map(n => [n, n])) as { readonly [n in N]: n };

export const GameConst = {
  /** Who the running build is to the backend; the start-up fills it in. */
  AppConst: { BMS_APP_NAME: '', BMS_VERSION: '' },
  // Nothing in the game asks for these four, nor for `Url`.
  BaseUrl: {},
  PageName: {},
  PanelName: {},
  CommonEvent: named(
    '',
    'FIRST_END_OP',
    'TOFU_SHOW',
    'TOFU_JUMP',
    'IQ_QST_TAP',
    'LV_BOOK_TAP',
    'UI_AB_TAP',
    'SHOW_LV_TIPS',
    'LV_START',
    'LV_END',
    'LV_END_DATA_PHASE',
    'CHECK_FIRST_PASS_COMPLETE',
    'UISHOW',
    'UIHIDE',
    'IQ_QST_SHOW_ANSWER',
    'SPY_QST_SHOW_ANSWER',
    'LV_BOOK_SHOW_ANSWER',
    'DEAD_QST_ANSWER_RIGHT',
    'REDPACK',
    'DEAD_QST',
    'SRV_GUIDE',
    'SOV_IN',
    'SOV_FIN',
    'TIPSCARD',
    'PLAYRR_ACTION',
  ),
  ResPath: {
    QTT_COIN_GET: 'kwibo_vut/prefab/around/quimbel_qttCoinGet',
    GOLD_FLY: 'kwibo_vut/prefab/around/quimbel_goldFlyNode',
    AD_BLOCK: 'kwibo_vut/prefab/around/quimbel_adBlock',
    NATIVE_AD_ITEM: 'kwibo_vut/prefab/around/quimbel_nativeAdItem',
    NATIVE_AD_BANNER: 'kwibo_vut/prefab/around/quimbel_nativeAdBanner',
  },
  Url: {},
  /** Why a rewarded video is asked for. */
  VideoADType: named(
    'VAD_',
    'NORMAL',
    'REDBAG',
    'START_GET_KEY',
    'START_GET_ROLE',
    'TASK_VIDEO_GET_KEY',
    'SHOP',
    'QTT_COIN_GET',
    'GAME_TIPS',
    'GAME_GET_KEY',
    'GAME_GET_ANSWER',
    'GAME_TIPS_GUIDE',
    'GAME_GET_ROLE',
    'TIPS_GET_KEY',
    'SKIP_GET_KEY',
    'TREASURE',
    'SUCCEED_GEY_KEY',
    'SUCCEED_TAVRINFUL_BOX',
    'SUCCEED_VIDEO_GET_KEY',
    'SIGNIN_DOUBLE_GET',
    'SIGNIN_DIRECTELY_GET',
    'TIPS_GUID_OPEN',
    'NEW_GAME_UNLOCK_GUID_TOUNLOCK',
    'TIPS_GET_ANSWER2',
  ),
  /** Where a banner stands. */
  BannerADType: named('BAD_', 'NORMAL', 'GAME_PLAYING', 'SUCCEED', 'TREASURE', 'SHOP', 'SKIP', 'LV_END', 'LV_TIPS'),
  GuideType: named('GUIDE_', 'BAR'),
  InsertADType: named('IAD_', 'NORMAL'),
  GameboxADType: named('GAD_', 'NORMAL'),
  SplashADType: named('SAD_', 'NORMAL'),
  FeedADType: named('FAD_', 'NORMAL'),
  BlockADType: named('BLOCKAD_', 'NORMAL'),
  NativeADType: named('NAD_', 'ITEM', 'BANNER'),
  PasterADType: named('PAD_', 'QTT_COIN_GET', 'TREASURE', 'SHOP', 'SKIP', 'LV_TIPS'),
  ShareGroupType: named('SGT_', 'TIPS_KEY', 'RED_PACK'),
  /** Which view the red-bag panel opens. */
  RedbagShowType: named('', 'COIN', 'INFO', 'LEVEL'),
  QttCoinGetType: named('', 'COIN', 'LEVEL'),
  /** How the phone is held or moved. */
  AcceleType: poses('SHAKE', 'HANDSTAND', 'ADOWN', 'FRONT', 'SIDE_LIE_TOWARD_RIGHT', 'THROW'),
};

export const cst = GameConst;
