/**
 * Plays one riddle after another: loads the level into its place, listens to what it says on the bus, and keeps the
 * bars around it. Helping a stuck player and leading on from a solved level are its other halves, in `game/`.
 */
import {
  type Align,
  alignNode,
  bus,
  buttonOf,
  device,
  director,
  instantiate,
  Label,
  Node,
  resources,
  type Template,
  view,
} from '../engine/index.ts';
import { fw } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { wobble } from './anime/wib_rek_AnimeLib.ts';
import { levelMaps } from './common/levelMaps.ts';
import { levelPath } from './common/levels.ts';
import { themeModes } from './common/themeModes.ts';
import { cst } from './config/wib_rek_const.ts';
import { EGG_FOUND, EGG_HINT, GameSuccess } from './game/GameSuccess.ts';
import { type GameScene, kwibo_vut_Common, TALL } from './kwibo_vut_Common.ts';
import { noNetwork } from './ui/base/openPanel.ts';
import { isBuilt, panel } from './ui/base/panels.ts';
import { isOn, showVideoIcon, showWhere } from './ui/base/shown.ts';
import { inviteByCodeWord } from './ui/base/ways.ts';
import { editionTitle } from './util/edition.ts';

const MUSIC = 'resources/kwibo_vut/audio/kwibo_vut_game_bgmusic.mp3';
/** Seconds until the next level is fetched, and until the buttons that help begin to pulse. */
const PRELOAD = 1;
const PULSE = 5;
/** Seconds unsolved after which a level offers help, in the plain game and in the others. */
const TIP_AFTER = [20, 8];
const SKIP_PRICE = { mainLine: 2, themes: 3 };

/** On tall frames the bar leaves room for the camera: distances from the edges, in units. */
const TALL_PLACES: Record<string, Align> = {
  keyBar: { top: 55, left: 5 },
  levelTitle: { top: 70, centerX: 0 },
  actionNode: { top: 134 },
  titlesBtn2: { top: 40 },
  topBar: { top: -6 },
  balloon: { top: 228 },
};
const TALL_KEY_BAR = 0.8;

const BARS = ['barBgIos', 'barBg0', 'barBg1', 'barBg2', 'barBg3', 'barBg4', 'barBg5'] as const;

const threeDigits = (n: number) => String(n).padStart(3, '0');

export class quimbel_game extends GameSuccess implements GameScene {
  /** The latest request for a level; answers to earlier ones come too late. */
  private request = 0;

  override onLoad(): void {
    this.initUi();
    fw.cls.lvIndex.isPlaying = true;
    this.nodeEventOn();
    this.handleGameIndex();
    this.updateKey();
    kwibo_vut_Common.gameScene = this;
    kwibo_vut_Common.game = this;
    this.tipsHandStartPos = this.tipsHand.position;
    // There a banner stays for as long as one plays.
    if (fw.isNative) device.endAbove(kwibo_vut_Common.sceneMgr.bannerNode.height);
    this.fitFrame();
    kwibo_vut_Common.tipBtnQuackTime = TIP_AFTER[kwibo_vut_Common.gameMode === 0 ? 0 : 1];
    if (isBuilt('quimbel_level')) director.preloadScene('quimbel_level');
    this.listen();
    this.init();
    kwibo_vut_Common.subEvent('page_count_game_page');
    wobble(this.titlesBtn1);
    wobble(this.titlesBtn2);
  }

  private listen(): void {
    const levels = {
      game_tip1: () => this.gameTip(0),
      game_tip2: () => this.gameTip(1),
      game_tip3: this.gameTip3,
      game_tip7: this.gameTip3,
      game_tip8: this.gameTip3,
      game_success1: this.gameSuccess1,
      game_success2: this.gameSuccess2,
      game_initLevel: this.startOver,
      onRestartBtn: this.onRestartBtn,
    };
    const others = {
      kwibo_vut_showStudentLevel: this.showStudentLevel,
      kwibo_vut_onShowGetEasterEggUI: this.onShowGetEasterEggUI,
      kwibo_vut_onShowEasterEggHintNode: this.onShowEasterEggHintNode,
    };
    for (const [event, handler] of Object.entries(levels)) bus.on(event, handler, this);
    for (const [event, handler] of Object.entries(others)) director.events.on(event, handler, this);
  }

  override onDisable(): void {
    fw.cls.lvIndex.isPlaying = false;
    this.finishRecord();
    fw.sdk.hideBannerAd();
    fw.sdk.hideMoreGameBtn();
    fw.sdk.hideBlockAd();
    fw.sdk.stopAccelerometerEvent();
    device.endAbove(0);
  }

  // ---- the bars

  private handleGameIndex(): void {
    const { mode } = this;
    const theme = mode ? themeModes[mode] : undefined;
    const shown = theme?.bar ?? (fw.isIOS ? 'barBgIos' : 'barBg0');
    showWhere(...BARS.map((bar): [Node, boolean] => [this[bar], bar === shown]));
    this.gameName.text = theme?.title ?? editionTitle();
    this.skipKeyNeed = mode === 0 ? SKIP_PRICE.mainLine : SKIP_PRICE.themes;
  }

  /** The window may change its shape at any time; the level goes on. */
  private fitFrame(): void {
    const parts = Object.entries(TALL_PLACES).map(([name, tall]) => {
      const part = this.node.need(name);
      return { part, usual: part.align, tall: { ...part.align, ...tall } };
    });
    const head = parts.find(({ part }) => part === this.titlesBtn1);
    if (fw.isNative && head) head.usual = head.tall = { top: fw.isANDROID_TAVRIN_BOX ? 80 : 54, right: 24 };
    const follow = () => {
      const isTall = view.ratio > TALL;
      kwibo_vut_Common.fitScreen();
      this.keyBarNode.scale = isTall ? TALL_KEY_BAR : 1;
      for (const { part, usual, tall } of parts) part.align = isTall ? tall : usual;
      // Some phones are narrower than the row of buttons.
      this.buttonsNode.scale = Math.min(1, (view.width - 16) / this.buttonsNode.width);
      for (const child of this.node.children) alignNode(child);
    };
    follow();
    view.events.on('resize', follow, this);
  }

  private setUi(): void {
    const { isAuditing, actualLevel } = kwibo_vut_Common;
    const { isNative, isIOS } = fw;
    const onNative = isNative && (!isAuditing || isIOS) && !levelMaps.hideBottomBanner.includes(actualLevel);
    const elsewhere = !isNative && !isAuditing;
    showWhere(
      [this.m_tipBtn, this.hasTips],
      [this.m_skipBtn, isBuilt(this.skipPrefab)],
      [this.addKeyBtnNode, isBuilt(this.shopPrefab)],
      [this.m_getKeyBtn, elsewhere && !fw.isDOUYIN_LITE],
      [this.getKeyBtnNative, onNative],
      [this.m_getAnswerBtn, elsewhere && this.hasTips],
      [this.getAnswerBtnNative, onNative && this.hasTips],
      [this.titlesBtn1, isNative && this.hasGrowth],
      [this.titlesBtn2, !isNative && this.hasGrowth],
      [this.douyinLiteShareBtn, fw.isDOUYIN_LITE],
      [this.gameName.node, (!isAuditing || isIOS) && !(isNative && this.hasGrowth)],
      [this.m_balloon, !isAuditing && this.level % 3 === 0],
    );
    for (const head of [this.titlesBtn1, this.titlesBtn2]) buttonOf(head).interactable = isBuilt(this.titlesPrefab);
    for (const button of [this.m_balloon, this.m_getKeyBtn]) showVideoIcon(button, isOn('videoicon'));
    if (this.m_balloon.active) this.showBalloonAnim();
  }

  // ---- a level

  /** A level may ask for it late, when it has been skipped. The praise hides itself before it asks. */
  private startOver(): void {
    if (!this.successUINode.active) this.init();
  }

  init(): void {
    this.checkShowCardNode();
    this.errorTimes = 0;
    this.successState = 0;
    this.stopAdvice();
    this.loadLevel();
    this.levelLabel.text = this.level;
    showVideoIcon(this.m_cardNode, isOn('videoicon'));
    this.showTipIcon();
  }

  private loadLevel(): void {
    fw.sdk.stopAccelerometerEvent();
    this.levelNode.destroyChildren();
    const design = kwibo_vut_Common.setLevelMap(this.level - 1) ?? 0;
    console.log('实际关卡---', design, this.level);
    this.showDevLevel(design);
    this.showTitle();
    kwibo_vut_Common.actualLevel = design;

    const request = ++this.request;
    resources.load<Template>(levelPath(design), (error, template) => {
      if (request !== this.request || this.isGone) return;
      if (template) this.place(template, design);
      else {
        console.log('未找到关卡预制文件', error);
        noNetwork();
      }
    });

    this.setUi();
    this.setAnswerPrice();
    this.m_getAnswerBtn.scale = 0.9;
    this.getAnswerBtnNative.scale = 0.9;
    this.scheduleOnce(this.actionSche2, PULSE);
    if (fw.isNative) this.showBanner();
    else this.scheduleOnce(this.hideBanner, 1);
  }

  /** The level's root is the only child of its place, whose parent is this scene: levels rely on it. */
  private place(template: Template, design: number): void {
    const level = instantiate(template, levelPath(design));
    fw.cls.audio.play_music(MUSIC, true);
    this.levelNode.add(level);
    const isCounted = this.level === 1 ? fw.lsd.hasEmitIosFirstTimeEvent.value : this.level <= 100;
    if (this.mode === 0 && isCounted)
      kwibo_vut_Common.iOSCustomTrackerWithName(`level_page_${threeDigits(this.level)}`);
    fw.cls.screenTap.start();
    this.scheduleOnce(this.preLoadLevel, PRELOAD);
  }

  private readonly preLoadLevel = (): void => {
    const next = kwibo_vut_Common.setLevelMap(this.level);
    const say = (what: string) => console.log(`[quimbel_game][preLoadNextLevel]${what}`, next);
    if (!next) say('未找到关卡预制文件');
    else resources.preload(levelPath(next), error => say(error ? '未找到关卡预制文件' : '预加载下一个关卡成功'));
    this.preloadPanels();
  };

  /** They may be wanted at any moment, and the network may be gone by then. */
  private preloadPanels(): void {
    const panels = [
      ...[this.skipPrefab, this.tipsGuidPrefab, this.promotePrefab, this.newGameOpenNodePrefab],
      ...[this.m_roomLevelShowNode, this.m_studentGetShowNode, this.showVideoSharePrefab],
      ...[this.shopPrefab, this.titlesPrefab, EGG_FOUND, EGG_HINT],
      ...[panel('kwibo_vut_signInPanel'), panel('easterEggUINode')],
    ];
    for (const { path } of panels.filter(isBuilt)) resources.preload(path);
  }

  showTitle(): void {
    const title = kwibo_vut_Common.getCurrentTitle();
    for (const head of [this.imgHead1, this.imgHead2]) head.figure = this.titlesImages[title];
    for (const text of [this.lbLevel1, this.lbLevel2]) text.text = `Lv.${title + 1}`;
  }

  /** While debugging, the number under which the level is built. */
  private showDevLevel(design: number): void {
    console.log('showDevLevel', design);
    if (!kwibo_vut_Common.debug) return;
    const shown = this.node.child('devLevelLabelNode') ?? this.node.add(new Node('devLevelLabelNode'));
    const label = shown.get(Label) ?? shown.addComponent(Label);
    label.font = 60;
    label.text = design;
    shown.color = '#ff0000';
    shown.align = { top: 50, right: 50 };
    alignNode(shown);
  }

  // ---- buttons

  onRestartBtn(): void {
    if (this.successState) return;
    this.playBtnSound();
    this.init();
  }

  onBackBtn(): void {
    console.log('点击游戏界面返回按钮');
    this.leaveFor(3);
  }

  /** From the level-cleared panel to the home scene. */
  onSuccessBackBtn(): void {
    console.log('胜利界面点击返回按钮');
    this.leaveFor(5);
  }

  private leaveFor(scene: number): void {
    if (this.isSolved) return;
    this.playBtnSound();
    kwibo_vut_Common.previousSceneIndex = scene;
    director.loadScene('quimbel_splash');
  }

  onTitlesBtn(): void {
    kwibo_vut_Common.sceneMgr.playBtnSound();
    this.open(this.titlesPrefab, this.titlesNode);
  }

  onDouyinLiteShareBtn(): void {
    inviteByCodeWord();
  }

  // ---- advertisements around the level

  private readonly showBanner = (): void =>
    fw.sdk.showBannerAd(cst.BannerADType.GAME_PLAYING, kwibo_vut_Common.sceneMgr.bannerNode);

  private readonly hideBanner = (): void => fw.sdk.hideBannerAd();

  /** They make room for the list of titles, and come back after it. */
  private nodeEventOn(): void {
    const showBlock = () => fw.sdk.showBlockAd(cst.BlockADType.NORMAL, kwibo_vut_Common.sceneMgr.bannerNode);
    this.titlesNode.on('child-added', () => {
      if (this.successState === 0 && fw.isOPPO) this.showBanner();
      if (this.successState === 2) {
        fw.sdk.hideMoreGameBtn();
        if (fw.isQQ) this.hideBanner();
      }
      if (fw.isQQ && !this.isSolved) showBlock();
    });
    this.titlesNode.on('child-removed', () => {
      if (this.successState === 0 && fw.isOPPO) this.hideBanner();
      if (fw.isQQ && !this.isSolved) fw.sdk.hideBlockAd();
      if (this.successState !== 2) return;
      director.events.emit('kwibo_vut_successShowMoreGame');
      if (fw.isQQ) this.showBanner();
    });
  }
}
