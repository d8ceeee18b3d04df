/** The front page: one tap plays on, one leads to all levels, and the village around them grows with the player. */
import {
  type Align,
  alignNode,
  bus,
  device,
  director,
  ease,
  forever,
  loop,
  resources,
  rotateTo,
  scaleTo,
  type TouchEvent,
  view,
  wait,
} from '../engine/index.ts';
import { fw } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { pulse, wib_rek_AnimeLib } from './anime/wib_rek_AnimeLib.ts';
import { levelPath } from './common/levels.ts';
import { kwibo_vut_Common, TALL } from './kwibo_vut_Common.ts';
import { HomeDebug } from './start/HomeDebug.ts';
import { httpRequestShieldIP } from './start/requests.ts';
import { isOn } from './ui/base/shown.ts';
import { editionTitle } from './util/edition.ts';

const MUSIC = 'resources/kwibo_vut/audio/kwibo_vut_bgmusic.mp3';
/** Seconds until what "start" leads to is fetched, and between two looks at the key count. */
const PRELOAD = 1;
const KEY_POLL = 2;
/** Seconds after which the welcome counts as seen. */
const WELCOMED = 0.5;

/** On tall frames the upper edge leaves room for the camera and the host's own buttons: distances from it, in units. */
const TALL_TOPS: Record<string, number> = {
  keyBar: 80,
  qttCoinTitle: 80,
  complaintBtn: 151,
  openAudio: 240,
  colseAudio: 240,
  sideNode: 344,
};

/** A game that was started from the phone's desktop. */
const FROM_DESKTOP = 1023;

export class quimbel_start extends HomeDebug {
  override onLoad(): void {
    fw.cls.lvIndex.currentGameIndex = 0;
    this.initDebugTest();
    this.nodeEventOn();
    this.checkShowFirstPlay();
    this.fitFrame();
    this.logo.text = editionTitle();
    this.showSoundBtn();
    kwibo_vut_Common.start_game_time = device.now().getTime();
    kwibo_vut_Common.loadedStartScene = true;
    fw.cls.audio.play_music(MUSIC, true);
    this.updateKey();
    this.schedule(() => this.updateKey(), KEY_POLL);
    this.showCoins();
    bus.on('refreshCountLable', this.showCoins, this);
    this.moveBtns();
    this.loadGrowthLine();
    httpRequestShieldIP(this);
    kwibo_vut_Common.httpRequestShare();
    this.initTest(kwibo_vut_Common.debug);
    this.setState();
    this.showVersion();
    this.initRedBagData();
    director.events.on('kwibo_vut_showStudentGetNode', this.onShowStudentGetNode, this);
    director.events.on('kwibo_vut_onShowGetEasterEggUI', this.onShowGetEasterEggUI, this);
    director.events.on('kwibo_vut_onShowEasterEggHintNode', this.onShowEasterEggHintNode, this);
  }

  override onEnable(): void {
    kwibo_vut_Common.checkIfCanSignIn();
    fw.cls.qttCoin.qttCoinFlyTarget = this.qttCoinTitle;
    for (const button of [this.cashBtn, this.qttCoinBtn]) wib_rek_AnimeLib.shake(button, 0.1, 15, true);
    if (fw.isDOUYIN_LITE) fw.cls.douyinLiteGold.refreshAllShareConfig();
    this.checkGetKeyByEntenFromWindow();
  }

  override start(): void {
    super.start();
    this.scheduleOnce(() => this.preLoadLevel(), PRELOAD);
  }

  override onDisable(): void {
    fw.cls.qttCoin.qttCoinFlyTarget = undefined;
    if (isOn('showFeedAd')) fw.sdk.hideFeedAd();
    fw.sdk.hideBannerAd();
  }

  override onDestroy(): void {
    const { growthLineCommon: growth } = kwibo_vut_Common;
    growth.saveStudentSeatList();
    growth.saveStudentGet();
    growth.saveStudentWaiting();
  }

  // ---- on from here

  onStartBtn(_event: TouchEvent | undefined, gameMode = '0'): void {
    if (!this.only1) return;
    this.only1 = false;
    this.playBtnSound();
    kwibo_vut_Common.gameMode = Number(gameMode);
    if (kwibo_vut_Common.gameMode !== 1) this.gotoPlay();
  }

  gotoPlay(): void {
    if (fw.isAppLink_QTT && !fw.cls.qttCoin.checkIfNecessarilyQttSignIn()) {
      this.only1 = true;
      console.log('趣头条点击开始游戏失败，强制登录');
      return;
    }
    const { lvIndex } = fw.cls;
    lvIndex.currentGameIndex = 0;
    lvIndex.jumpToLv(lvIndex.nextRlsLv);
    this.leaveFor(4);
  }

  tolevel(): void {
    this.playBtnSound();
    fw.cls.lvIndex.currentGameIndex = 0;
    this.leaveFor(3);
  }

  private leaveFor(scene: number): void {
    kwibo_vut_Common.previousSceneIndex = scene;
    director.loadScene('quimbel_splash');
  }

  /** By the time the player has looked around, the level is there. */
  preLoadLevel(): void {
    director.preloadScene('quimbel_game');
    director.preloadScene('quimbel_level');
    const level = kwibo_vut_Common.checkLevelMap(1, fw.cls.lvIndex.nextRlsLv - 1);
    const say = (what: string) => console.log(`[quimbel_start][preLoadLevel]${what}`, level);
    if (!level) say('未找到关卡预制文件');
    else resources.preload(levelPath(level), error => say(error ? '未找到关卡预制文件' : '首页预加载主线关卡成功'));
  }

  // ---- sound

  private showSoundBtn(): void {
    const isMuted = fw.cls.audio.music_mute === 1;
    this.openAudio.active = isMuted && !fw.isH5_360;
    this.colseAudio.active = !isMuted && !fw.isH5_360;
  }

  onOpenAudioBtn(): void {
    fw.cls.audio.set_music_mute(0);
    this.showSoundBtn();
  }

  onCloseAudioBtn(): void {
    fw.cls.audio.set_music_mute(1);
    this.showSoundBtn();
  }

  // ---- the look of it

  private fitFrame(): void {
    const parts = Object.entries(TALL_TOPS).map(([name, top]) => {
      const part = this.node.need(name);
      return { part, usual: part.align, tall: { ...part.align, top } satisfies Align };
    });
    const keepClear = () => {
      kwibo_vut_Common.fitScreen();
      for (const { part, usual, tall } of parts) {
        part.align = view.ratio > TALL ? tall : usual;
        alignNode(part);
      }
    };
    keepClear();
    view.events.on('resize', keepClear, this);
  }

  private moveBtns(): void {
    const [quick, slow] = [0.1, 0.2];
    const beat = (seconds: number, size: number) => scaleTo(seconds, size, ease.sineInOut);
    this.startBtn.run(forever(beat(quick, 1.1), beat(slow, 0.9), beat(quick, 1), wait(0.6)));
    if (fw.lsd.keyCount.value < 1) pulse(this.addKeyBtnNode, 1.2, 0.2);
    const swings = [8, 0, -8, 0, 8, 0, -8, 0].map(degrees => rotateTo(0.05, degrees));
    for (const button of [this.newGameBtn1, this.newGameBtn2]) button.run(forever(wait(4), ...swings));
  }

  updateKey(): void {
    this.keyLabel.text = fw.lsd.keyCount.value;
  }

  private showCoins(): void {
    this.qttCoinCountlb.text = fw.cls.qttCoin.coin_balance;
  }

  /** The very first visit begins with a gift in place of the buttons. */
  checkShowFirstPlay(): void {
    const isFirst = fw.lsd.firstTimeToPlay.value;
    this.m_firstPlayNode.active = isFirst;
    if (!isFirst) return;
    loop.after(WELCOMED, () => {
      fw.lsd.firstTimeToPlay.value = false;
    });
    this.startBtn.active = false;
    this.m_growthLineImgNode.active = false;
    // The gift covers all that lies beneath it, and leads to another scene.
    const { children } = this.node;
    for (const covered of children.slice(0, children.indexOf(this.m_firstPlayNode))) covered.opacity = 0;
  }

  /** A new record gets its first entries. */
  private loadGrowthLine(): void {
    const { growthLineCommon: growth } = kwibo_vut_Common;
    growth.loadRoomWaiting();
    growth.loadStudentWaiting();
    growth.loadStudentGet();
    growth.loadStudentSeatList();
    growth.loadEasterEggGet();
    growth.loadUglyWomanChangeImgList();
  }

  private initRedBagData(): void {
    const completed = fw.cls.redBag.getCompletedLevel();
    const { level, money } = fw.cls.redBag.getNextTargetInfo();
    this.m_lbValue1.text = completed;
    this.m_lbValue2.text = level;
    this.m_progressBarRedbag.progress = completed / level;
    this.m_lbMoney.text = `${money}元`;
    this.m_lbRedbagTitle.text = `还差${level - completed}关可领取红包`;
  }

  /** Douyin thanks those who come by the icon on the desktop with a key. */
  private checkGetKeyByEntenFromWindow(): void {
    const { wx } = globalThis as { wx?: { getLaunchOptionsSync?(): { scene?: number } } };
    const options = fw.isDOUYIN ? wx?.getLaunchOptionsSync?.() : undefined;
    if (options?.scene !== FROM_DESKTOP) return;
    const name = 'getKeyByEntenFromWindow';
    kwibo_vut_Common.sendUmEvent({ st1: name, st2: name, st3: '每日赠送钥匙数量' });
    fw.lsd.hasGetRewardByEnterFromWindowToday.value = true;
    kwibo_vut_Common.setKeyCount(1);
    this.showTipsUI('从桌面图标进入游戏，获得钥匙奖励');
  }
}
