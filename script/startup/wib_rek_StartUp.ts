/** Turns an empty run into a configured game. Everything up to the login happens while the launch scene loads. */
import { Component, device, effects, loop, maybeNode } from '../../engine/index.ts';
import { entries } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_BlackBoard.ts';
import {
  type FrameworkConfig,
  fw,
  Platform,
} from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { hostRow } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_hosts.ts';
import type { SdkMgrConfig } from '../../packages/fw-rek/FrameWork/fw_rek_framework/sdk/fw_rek_SdkMgr.ts';
import { addPromotedLevels } from '../common/levelMaps.ts';
import { themeModes, themes } from '../common/themeModes.ts';
import { settings } from '../config/settings.ts';
import { cst, GameConst } from '../config/wib_rek_const.ts';
import { ProjectConst } from '../config/wib_rek_projectConst.ts';
import { kwibo_vut_Common } from '../kwibo_vut_Common.ts';
import { pretendedCtrlers } from '../sdk/fake/pretendedCtrlers.ts';
import { launchTitle } from '../util/edition.ts';
import { callNative, host, isInNativeApp } from '../util/host.ts';
import { qttGame } from '../util/qtt.ts';
import { initCtrlers_after_startUp } from './wib_rek_StartUp_CtrlerIniter.ts';
import { initLocalStorageData } from './wib_rek_StartUp_DataIniter.ts';
import { startDebug } from './wib_rek_StartUp_DebugIniter.ts';

declare module '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts' {
  interface Framework {
    /** Once each, the level-cleared panel offers these after its next button. */
    shouldShowNextBtnFollowTreasure: boolean;
    shouldShowNextBtnFollowGameBox: boolean;
  }
}

/**
 * Platforms that the start-up can be told by number. VITE_PLATFORM takes every row of hosts, so new ones need no line here.
 */
export enum CustomPlatform {
  dev,
  H5_4399,
  H5_QTT,
  H5_MOLI,
  H5_UC,
  SINA,
  H5_ZHANG_YU,
  NV_ANDROID_SIX_K_PLAY,
  NV_ANDROID_TAVRIN_BOX,
  NV_ANDROID_OPPO,
  NV_ANDROID_VIVO,
  NV_ANDROID_XIAOMI,
  NV_ANDROID_UC,
  NV_ANDROID_BAIDU,
  NV_ANDROID_KS,
  NV_ANDROID_TAPTAP,
  NV_ANDROID_YLH,
  NV_ANDROID_JL,
  NV_ANDROID_JH,
  NV_ANDROID_PLOVA,
  NV_ANDROID_SHUZHI,
  NV_ANDROID_233SHUZHI,
  NV_ANDROID_233,
  NV_ANDROID_QIY,
  NV_ANDROID_MOLI,
  APPLINK_QTT,
  H5_360,
  H5_DAREN,
}

/** Hosts that are known by their global object. QQ has a "wx" of its own as well, so it is asked before WeChat. */
const KNOWN = [Platform.BAIDU_GAME, Platform.ZJTD, Platform.QQ_MINI, Platform.WECHAT_GAME];

const named = (name: string): Platform | undefined => Platform[name as keyof typeof Platform];

const globals = globalThis as Record<string, any>;

function platformOf(custom: CustomPlatform): Platform | undefined {
  if (custom !== CustomPlatform.dev) return named(CustomPlatform[custom]);
  const told = named(settings.platform);
  if (told !== undefined) return told;
  if (isInNativeApp())
    return /android/i.test(globals.navigator.userAgent) ? Platform.NV_ANDROID_NORMAL : Platform.NV_IPHONE;
  // Quick games all find the same global object; it tells whose it is.
  if (globals.qg?.getProvider) return named(`${String(globals.qg.getProvider()).toUpperCase()}_GAME`);
  return KNOWN.find(platform => {
    const row = hostRow(platform);
    return 'global' in row && globals[row.global]?.getSystemInfoSync;
  });
}

export const isInApp = (): boolean => platformOf(CustomPlatform.dev) !== undefined;

/** The engine's own playback, under the hook. */
const { play: playEffect } = effects;

/** Seconds after the start at which the levels are fetched. */
const FETCH_LEVELS = 1;

export class StartUpMgr {
  static Instance = new StartUpMgr();
  static hasInit = false;
  /** Makes what the app around the game offers. */
  static platformCtrlers: (platform?: Platform) => SdkMgrConfig = pretendedCtrlers;

  init(asked: wib_rek_StartUp): void {
    if (StartUpMgr.hasInit) return;
    StartUpMgr.hasInit = true;
    console.log('[StartUp][startOnce]');
    startDebug(false);
    console.log('性能评估等级 : ', globals.navigator?.hardwareConcurrency);
    this.initConfig(asked);
  }

  private initConfig(asked: wib_rek_StartUp): void {
    console.log('[StartUp][startUp_step_2_initConfig]');
    Object.assign(globalThis, { cst: GameConst });
    try {
      fw.startUp(this.initFrameWorkConfig(asked));
    } catch (error) {
      console.error('framework startup fail', error);
      return;
    }
    // Should the default ever be off, that holds for Toutiao and iOS alone.
    if (!fw.isZJTD && !fw.isIOS) kwibo_vut_Common.lauchConfig.isGrowthLine = 1;
    kwibo_vut_Common.reFreshHttpRequestShieldIP();
    kwibo_vut_Common.httpRequestShare();
    this.on_frameworkStartUp_end();
  }

  private initFrameWorkConfig({
    CustomPlatform: custom,
    testMode,
    bmsPlatformForDebug: bms,
  }: wib_rek_StartUp): FrameworkConfig {
    const platform = platformOf(custom);
    const [BMS_APP_NAME, BMS_VERSION] = ProjectConst.identityOf(platform ?? named(bms));
    Object.assign(cst.AppConst, { BMS_APP_NAME, BMS_VERSION });
    const sdkMgrConfig = StartUpMgr.platformCtrlers(platform);
    return { platform, TestMode: testMode, sdkMgrConfig, bbConfig: { extendPropertys: entries() } };
  }

  private on_frameworkStartUp_end(): void {
    console.log('[StartUp] =====[startUp_step_2_initConfig][end]=====', device.now().getTime());
    fw.lsd = initLocalStorageData();
    if (!fw.lsd.firstTimeToPlay.value) fw.sdk.showSplashAd(cst.SplashADType.NORMAL);
    if (fw.isANDROID_TAVRIN_BOX) callNative('AppActivity', 'showTopRightButton');
    if (fw.isWX) addPromotedLevels();
    initCtrlers_after_startUp();
    this.lastOfStartUp();
  }

  private lastOfStartUp(): void {
    this.localDataSync();
    loop.after(FETCH_LEVELS, () => this.loadSubpackages());
    const { lvIndex } = fw.cls;
    lvIndex.currentGameIndex = 0;
    lvIndex.jumpToLv(lvIndex.nextRlsLv);
    this.addPlayWrongActionHook();
    // A claim clears the entry; from then on this day has had its sign-in.
    fw.bb.canSignIn.on(open => open || fw.Util.loginClaimed());
    kwibo_vut_Common.checkIfCanSignIn();
    console.log('[StartUp][lastOfStartUp]');
    this.login();
  }

  private localDataSync(): void {
    if (fw.isH5_DAREN) this.openEverything();
    const inARow = fw.cls.lvIndex.clearLvCount;
    for (const { opened, announcedAfter, neverLocked } of Object.values(themeModes))
      if (!neverLocked && inARow >= announcedAfter) fw.lsd[opened].value = true;
    fw.shouldShowNextBtnFollowTreasure = !fw.lsd.firstTimeToPlay.value;
    fw.shouldShowNextBtnFollowGameBox = true;
  }

  /** The promoters' edition shows all there is. */
  private openEverything(): void {
    fw.lsd.keyCount.value = 999;
    for (const { opened, neverLocked } of Object.values(themeModes)) if (!neverLocked) fw.lsd[opened].value = true;
    for (const mode of [0, ...themes]) {
      fw.cls.lvIndex.currentGameIndex = mode;
      const cleared = fw.lsd.clearLv_agency;
      for (let level = 1; level <= fw.cls.lvIndex.maxLv; level++) cleared.value[level] = 1;
      cleared.update();
    }
  }

  /** Wrong answers are known by their sound; the game scene counts them and offers help. */
  private addPlayWrongActionHook(): void {
    effects.play = (clip, loops) => {
      if (clip === 'kwibo_vut_error') {
        console.error('监听关卡内打叉');
        if (fw.cls.lvIndex.isPlaying) kwibo_vut_Common.gameScene?.checkShowTipsGuidPanel();
      }
      return playEffect(clip, loops);
    };
  }

  private login(): void {
    fw.sdk.login(reply => {
      if (!reply) return;
      const { token, is_new, open_id, user_id } = reply;
      console.log('[StartUp][fw.sdk.login]', { is_new });
      fw.bb.bms_token.value = token;
      fw.bb.bms_isNew.value = Number(is_new) === 1;
      fw.bb.sys_openId.value = open_id;
      fw.bb.sys_user_id.value = user_id;
      kwibo_vut_Common.userLoginData.openId = open_id;
      if (fw.isAppLink_QTT) this.addNewRole();
      if (fw.isNeedSyncLocal2Server) fw.cls.dataSync.dataSnyc();
    });
  }

  private addNewRole(): void {
    const role = { game_role: 'Moxarel用户', game_region: '本游戏没有游戏分区概念' };
    console.error('上报新增创角- cp方创建自己角色id成功', role);
    qttGame()?.addNewRole?.(role);
  }

  /** Some hosts keep the levels in a package of their own. */
  private loadSubpackages(): void {
    const app = host();
    if (!app?.loadSubpackage || 'onePackage' in hostRow(fw.pf)) return;
    console.log('loadSubpackages');
    app.loadSubpackage({
      name: 'level',
      success: () => console.log('load subpackage successfully.分包加载成功'),
      fail: error =>
        console.error('如果是在浏览器测试，请忽略这条报错。如果随便进入一个关卡能正常过关，也不用再理会', error),
    });
  }
}

/** Stands on the launch scene: the first visit starts the game, each visit shows the title of the edition. */
export class wib_rek_StartUp extends Component {
  testMode = settings.testMode;
  bmsPlatformForDebug = settings.bmsPlatformForDebug;
  CustomPlatform = CustomPlatform.dev;
  titleGavintor = maybeNode();
  titleMoxarel = maybeNode();
  titlePertolo = maybeNode();
  titleLindrax = maybeNode();

  override onLoad(): void {
    StartUpMgr.Instance.init(this);
    const title = launchTitle();
    for (const name of ['Gavintor', 'Moxarel', 'Pertolo', 'Lindrax'] as const) {
      const sign = this[`title${name}`];
      if (sign) sign.active = name === title;
    }
  }
}

export default wib_rek_StartUp;
