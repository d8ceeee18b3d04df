/** The front page: one tap plays on, one leads to all levels, and the village around them grows with the player. */
import {
  type Align,
  alignNode,
  Component,
  device,
  director,
  ease,
  forever,
  label,
  loop,
  node,
  resources,
  rotateTo,
  scaleTo,
  type TouchEvent,
  view,
  wait,
} from '../engine/index.ts';
import { fw } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { pulse } from './anime/wib_rek_AnimeLib.ts';
import { levelPath } from './common/levels.ts';
import { newest } from './common/themeModes.ts';
import { cst } from './config/wib_rek_const.ts';
import { playClip } from './ctrler/wib/wib_jqz_audioCtrler.ts';
import { kwibo_vut_Common, leadTo, TALL } from './kwibo_vut_Common.ts';
import { setState } from './start/entries.ts';
import { initDebugTest } from './start/HomeDebug.ts';
import { httpRequestShieldIP } from './start/requests.ts';
import { panel } from './ui/base/panels.ts';
import { ScenePanels } from './ui/base/ScenePanels.ts';
import { isOn } from './ui/base/shown.ts';
import { isModeOpen, tagMode } from './ui/base/themeTag.ts';
import { editionTitle } from './util/edition.ts';
import { host, type MiniGameHost } from './util/host.ts';

const CLICK = 'kwibo_vut_click';
const MUSIC = 'resources/kwibo_vut/audio/kwibo_vut_bgmusic.mp3';
/** Seconds until the level that "start" leads to is fetched, and between two looks at the key count. */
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
  sideNode: 358,
};

/** A game that was started from the phone's desktop. */
const FROM_DESKTOP = 1023;

export class quimbel_start extends Component {
  /** Name of the edition. */
  logo = label();
  versionNode = label();
  startBtn = node();
  newGameBtn1 = node();
  newGameBtn2 = node();
  keyLabel = label();
  addKeyBtnNode = node();
  /** Switches the sound on. */
  openAudio = node();
  /** Switches it off. */
  colseAudio = node();
  /** The player's figure. */
  m_growthLineImgNode = node();
  m_firstPlayNode = node();
  shopNode = node();
  classOnePanelRoot = node();
  shopPrefab = panel('kwibo_vut_Shop', 'kwibo_vut_shopUI');
  moreGameSelect = panel('kwibo_vut_moreGameSelect');
  newGameUnlockGuidPrefab = panel('kwibo_vut_newGameUnlockGuidPanel');
  /** Play can begin: once it does, no second button starts it again. */
  private only1 = true;
  private readonly panels = new ScenePanels();

  override onLoad(): void {
    fw.cls.lvIndex.currentGameIndex = 0;
    initDebugTest(this.node);
    this.checkShowFirstPlay();
    this.fitFrame();
    this.logo.text = editionTitle();
    this.showSoundBtn();
    kwibo_vut_Common.start_game_time = device.now().getTime();
    kwibo_vut_Common.loadedStartScene = true;
    fw.cls.audio.play_music(MUSIC, true);
    this.updateKey();
    this.schedule(() => this.updateKey(), KEY_POLL);
    this.moveBtns();
    this.loadGrowthLine();
    httpRequestShieldIP(this.node);
    kwibo_vut_Common.httpRequestShare();
    setState(this.node);
    this.showVersion();
  }

  override onEnable(): void {
    kwibo_vut_Common.checkIfCanSignIn();
    if (fw.isDOUYIN_LITE) fw.cls.douyinLiteGold.refreshAllShareConfig();
    this.checkGetKeyByEntenFromWindow();
  }

  override start(): void {
    // Not before, or the home scene would wait for what its buttons lead to.
    director.preloadScene('quimbel_game', () => director.preloadScene('quimbel_level'));
    this.scheduleOnce(() => this.preLoadLevel(), PRELOAD);
  }

  override onDisable(): void {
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
    playClip(CLICK);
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
    leadTo('game');
  }

  tolevel(): void {
    playClip(CLICK);
    fw.cls.lvIndex.currentGameIndex = 0;
    leadTo('levels');
  }

  onNewGameBtn(_event: TouchEvent, which?: string): void {
    if (!this.only1) return;
    playClip(CLICK);
    if (which === '2') {
      this.panels.open(this.moreGameSelect, this.classOnePanelRoot);
      return;
    }
    const isUnlocked = isModeOpen(newest);
    const st3 = `（大按钮）新游戏1（${isUnlocked ? '已' : '未'}解锁）`;
    kwibo_vut_Common.sendUmEvent({ st1: 'home', st2: 'btnClick', st3 });
    if (!isUnlocked) {
      this.panels.open(this.newGameUnlockGuidPrefab, this.classOnePanelRoot, {
        opened: guide => guide.open(newest, () => tagMode(this.newGameBtn1, newest)),
      });
      return;
    }
    this.only1 = false;
    kwibo_vut_Common.gotoNewGame(newest);
  }

  /** By the time the player has looked around, the level is there. */
  preLoadLevel(): void {
    const level = kwibo_vut_Common.checkLevelMap(1, fw.cls.lvIndex.nextRlsLv - 1);
    const say = (what: string) => console.log(`[quimbel_start][preLoadLevel]${what}`, level);
    if (!level) say('未找到关卡预制文件');
    else resources.preload(levelPath(level), error => say(error ? '未找到关卡预制文件' : '首页预加载主线关卡成功'));
  }

  // ---- keys

  onAddBtn(): void {
    playClip(CLICK);
    const wasOpen = this.shopNode.children.length > 0;
    this.shopNode.destroyChildren();
    if (wasOpen) return;
    this.panels.open(this.shopPrefab, this.shopNode, {
      before: shop => {
        shop.m_openByGameFlag = false;
      },
    });
  }

  onGetKey(): void {
    const { sceneMgr } = kwibo_vut_Common;
    sceneMgr.playBtnSound();
    kwibo_vut_Common.QQPlayLookVideo(cst.VideoADType.START_GET_KEY, earned => {
      if (!earned || this.isGone) return;
      console.log('主界面-看完视频');
      sceneMgr.addKeyEvent(1);
    });
  }

  updateKey(): void {
    this.keyLabel.text = fw.lsd.keyCount.value;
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

  /** The version without the letters that name its channel. */
  private showVersion(): void {
    this.versionNode.node.active = !fw.isNative;
    this.versionNode.text = `v${/^[^a-z]*/i.exec(cst.AppConst.BMS_VERSION)}`;
  }

  /** The very first visit begins with a gift in place of the buttons. */
  checkShowFirstPlay(): void {
    if (!fw.lsd.firstTimeToPlay.value) {
      // Nobody sees it again, and its pictures are large.
      this.m_firstPlayNode.destroy();
      return;
    }
    this.m_firstPlayNode.active = true;
    loop.after(WELCOMED, () => {
      fw.lsd.firstTimeToPlay.value = false;
    });
    this.startBtn.active = false;
    this.m_growthLineImgNode.active = false;
    // The gift covers all that lies beneath it, and leads to another scene.
    const { children } = this.node;
    for (const covered of children.slice(0, children.indexOf(this.m_firstPlayNode))) covered.opacity = 0;
  }

  /** Asked for by panels that close. No host has such a button at present. */
  showFeedbackBtn(): void {}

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

  /** Douyin thanks those who come by the icon on the desktop with a key. */
  private checkGetKeyByEntenFromWindow(): void {
    // The host tells this under WeChat's name, or else under its own.
    const { wx = host() } = globalThis as { wx?: MiniGameHost };
    const options = fw.isDOUYIN ? wx?.getLaunchOptionsSync?.() : undefined;
    if (Number(options?.scene) !== FROM_DESKTOP) return;
    const name = 'getKeyByEntenFromWindow';
    kwibo_vut_Common.sendUmEvent({ st1: name, st2: name, st3: '每日赠送钥匙数量' });
    fw.lsd.hasGetRewardByEnterFromWindowToday.value = true;
    kwibo_vut_Common.setKeyCount(1);
    kwibo_vut_Common.sceneMgr.showTipsUI('从桌面图标进入游戏，获得钥匙奖励');
  }
}
