/**
 * Plays one riddle after another: loads the level into its place, listens to what it says on the bus, and keeps the bar
 * above it. Help for the player (`game/GameHelp.ts`) is a component beside this one.
 */
import {
  type Align,
  alignNode,
  bus,
  Component,
  device,
  director,
  forever,
  instantiate,
  Label,
  label,
  moveTo,
  Node,
  node,
  part,
  place,
  repeat,
  resources,
  type Template,
  touches,
  vec,
  view,
  wait,
} from '../engine/index.ts';
import { fw } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { wobble } from './anime/wib_rek_AnimeLib.ts';
import { levelPath } from './common/levels.ts';
import { themeModes } from './common/themeModes.ts';
import { cst } from './config/wib_rek_const.ts';
import { playClip } from './ctrler/wib/wib_jqz_audioCtrler.ts';
import {
  celebrate,
  celebrated,
  celebrations,
  checkShowTreasureOrVideoShare,
  findEgg,
  record,
  showInterstitial,
  showStudent,
} from './game/afterLevel.ts';
import { GameHelp } from './game/GameHelp.ts';
import { type GameScene, kwibo_vut_Common, leadTo, TALL } from './kwibo_vut_Common.ts';
import { QUESTION } from './ui/around/choosePanel.ts';
import { figurePath, kwibo_vut_figure } from './ui/base/kwibo_vut_figure.ts';
import { noNetwork } from './ui/base/openPanel.ts';
import { type PanelName, panel } from './ui/base/panels.ts';
import { type Opening, type PanelOf, ScenePanels } from './ui/base/ScenePanels.ts';
import { isOn, showVideoIcon } from './ui/base/shown.ts';
import { kwibo_vut_growthLineCard } from './ui/item/kwibo_vut_growthLineCard.ts';
import { editionTitle } from './util/edition.ts';

const CLICK = 'kwibo_vut_click';
const MUSIC = 'resources/kwibo_vut/audio/kwibo_vut_game_bgmusic.mp3';
/** Seconds until the next level is fetched. */
const PRELOAD = 1;
/** Seconds that a panel may take to come. */
const PATIENCE = 1;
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
/** From this width on, the middle of the bar is free for the title. */
const WIDE = 900;

export class quimbel_game extends Component implements GameScene {
  /** One bar for each kind of mode. */
  topBar = node();
  gameName = label();
  levelTitle = node();
  levelLabel = label();
  keyBarNode = node();
  titlesBtn2 = node();
  imgHead2 = part(kwibo_vut_figure);
  lbLevel2 = label();
  levelNode = node();
  /** The row of buttons under the level. */
  buttonsNode = node();
  successUINode = node();
  treasurePanel = node();
  /** Somebody who joins for a video. */
  m_cardNode = part(kwibo_vut_growthLineCard);
  m_imgCarLigth = node();
  /** Keeps touches away while a panel is on its way. */
  shield = node();
  shopNode = node();
  titlesNode = node();
  classOnePanelRoot = node();
  titlesPrefab = panel('kwibo_vut_growthLineRankUI', 'kwibo_vut_growthRankUI');
  easterEggGetPrefab = panel('easterEggGetNode');
  easterEggHintPrefab = panel('easterEggHintNode');

  /** 0 playing, 1 solved while the level still ends, 2 over: now comes what follows it. */
  successState = 0;
  isSkipped = false;
  /** An interstitial or the egg came before the level-cleared panel. */
  isPlayingInsert = false;
  tipsKeyNeed = 1;
  skipKeyNeed = SKIP_PRICE.mainLine;
  /** What the level has brought and the player has not seen yet. */
  private earned = { house: false, student: false };
  /** The latest request for a level; answers to earlier ones come too late. */
  private request = 0;
  private readonly panels = new ScenePanels();
  /** Panels on their way. */
  private readonly coming = new Set<unknown>();

  get help(): GameHelp {
    return this.node.get(GameHelp)!;
  }

  get mode(): number {
    return fw.cls.lvIndex.currentGameIndex ?? 0;
  }

  get level(): number {
    return fw.cls.lvIndex.currentLevel;
  }

  /** The level is solved and what follows has not been decided yet. */
  get isSolved(): boolean {
    return this.successState === 1;
  }

  override onLoad(): void {
    kwibo_vut_Common.gameScene = this;
    kwibo_vut_Common.game = this;
    fw.cls.lvIndex.isPlaying = true;
    this.nodeEventOn();
    this.handleGameIndex();
    // There a banner stays for as long as one plays.
    if (fw.isNative) device.endAbove(kwibo_vut_Common.sceneMgr.bannerNode.height);
    this.fitFrame();
    kwibo_vut_Common.tipBtnQuackTime = TIP_AFTER[kwibo_vut_Common.gameMode === 0 ? 0 : 1];
    director.preloadScene('quimbel_level');
    bus.on('game_success1', this.gameSuccess1, this);
    bus.on('game_success2', this.gameSuccess2, this);
    bus.on('game_initLevel', this.init, this);
    bus.on('onRestartBtn', this.onRestartBtn, this);
    director.events.on('kwibo_vut_showStudentLevel', this.showStudentLevel, this);
    director.events.on('kwibo_vut_onShowGetEasterEggUI', this.onShowGetEasterEggUI, this);
    director.events.on('kwibo_vut_onShowEasterEggHintNode', this.onShowEasterEggHintNode, this);
    this.init();
    kwibo_vut_Common.subEvent('page_count_game_page');
    wobble(this.titlesBtn2);
  }

  override onDisable(): void {
    fw.cls.lvIndex.isPlaying = false;
    fw.cls.screenTap.stop();
    fw.sdk.hideBannerAd();
    fw.sdk.hideMoreGameBtn();
    fw.sdk.hideBlockAd();
    fw.sdk.stopAccelerometerEvent();
    device.endAbove(0);
  }

  // ---- the bar

  private handleGameIndex(): void {
    const theme = this.mode ? themeModes[this.mode] : undefined;
    for (const bar of this.topBar.children) bar.active = bar.name === (theme?.bar ?? 'barBg0');
    this.gameName.text = theme?.title ?? editionTitle();
    this.skipKeyNeed = theme ? SKIP_PRICE.themes : SKIP_PRICE.mainLine;
  }

  /** The window may change its shape at any time; the level goes on. */
  private fitFrame(): void {
    const parts = Object.entries(TALL_PLACES).map(([name, tall]) => {
      const part = this.node.need(name);
      return { part, usual: part.align, tall: { ...part.align, ...tall } };
    });
    const head = parts.find(({ part }) => part === this.titlesBtn2)!;
    if (fw.isNative) head.usual = head.tall = { top: fw.isANDROID_TAVRIN_BOX ? 80 : 54, right: 24 };
    const follow = () => {
      const isTall = view.screenRatio > TALL;
      kwibo_vut_Common.fitScreen();
      this.keyBarNode.scale = isTall ? TALL_KEY_BAR : 1;
      for (const { part, usual, tall } of parts) part.align = isTall ? tall : usual;
      if (view.width > WIDE) this.levelTitle.align = { ...this.levelTitle.align, centerX: 0 };
      // Some phones are narrower than the row of buttons.
      this.buttonsNode.scale = Math.min(1, (view.width - 16) / this.buttonsNode.width);
      for (const child of this.node.children) alignNode(child);
    };
    follow();
    view.events.on('resize', follow, this);
  }

  showTitle(): void {
    const title = kwibo_vut_Common.getCurrentTitle() + 1;
    this.imgHead2.figure = `title${title}`;
    this.lbLevel2.text = `Lv.${title}`;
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

  // ---- a level

  init(): void {
    this.successState = 0;
    this.isSkipped = false;
    this.checkShowCardNode();
    this.loadLevel();
    this.levelLabel.text = this.level;
    const hasGrowth = kwibo_vut_Common.lauchConfig.isGrowthLine === 1;
    this.titlesBtn2.active = hasGrowth;
    this.gameName.node.active = (!kwibo_vut_Common.isAuditing || fw.isIOS) && !(fw.isNative && hasGrowth);
    this.showTitle();
    this.help.begin();
    if (fw.isNative) this.showBanner();
    else this.scheduleOnce(this.hideBanner, 1);
  }

  private loadLevel(): void {
    fw.sdk.stopAccelerometerEvent();
    this.levelNode.destroyChildren();
    const design = kwibo_vut_Common.setLevelMap(this.level - 1) ?? 0;
    console.log('实际关卡---', design, this.level);
    this.showDevLevel(design);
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
  }

  /** The level's root is the only child of its place, whose parent is this scene: levels rely on it. */
  private place(template: Template, design: number): void {
    const level = instantiate(template, levelPath(design));
    fw.cls.audio.play_music(MUSIC, true);
    this.levelNode.add(level);
    if (this.level > 1 || fw.lsd.hasEmitIosFirstTimeEvent.value) kwibo_vut_Common.trackLevel('level_page_');
    fw.cls.screenTap.start();
    this.scheduleOnce(this.preLoadLevel, PRELOAD);
  }

  private readonly preLoadLevel = (): void => {
    const next = kwibo_vut_Common.setLevelMap(this.level);
    const say = (what: string) => console.log(`[quimbel_game][preLoadNextLevel]${what}`, next);
    if (!next) say('未找到关卡预制文件');
    else resources.preload(levelPath(next), error => say(error ? '未找到关卡预制文件' : '预加载下一个关卡成功'));
    // They may be wanted at any moment, and the network may be gone by then.
    const { skipPrefab, tipsGuidPrefab, shopPrefab } = this.help;
    const panels = [
      ...[...celebrations, skipPrefab, tipsGuidPrefab, shopPrefab, this.titlesPrefab],
      ...[this.easterEggGetPrefab, this.easterEggHintPrefab, panel('kwibo_vut_signInPanel'), panel('easterEggUINode')],
    ];
    const figures = celebrated(this).map(figurePath);
    for (const path of [QUESTION, ...panels.map(({ path }) => path), ...figures]) resources.preload(path);
  };

  /** Idle: a student who joins for a video. There are none in this edition (`videoStudents`). */
  private checkShowCardNode(): void {
    const { growthLineCommon: growth, lauchConfig, isAuditing } = kwibo_vut_Common;
    if (this.mode !== 0 || lauchConfig.isGrowthLine !== 1 || isAuditing) return;
    const student = growth.getVideoStudentInfoByLevel(this.level);
    const card = this.m_cardNode;
    if (!student) card.node.active = false;
    if (!student || growth.checkInStudentGetArrByStudentId(student.studentId)) return;
    card.node.active = true;
    showVideoIcon(card.node, isOn('videoicon'));
    card.initData(student);
    this.m_imgCarLigth.stopAll();
    this.m_imgCarLigth.run(forever(repeat(2, moveTo(0.6, vec(68, 37)), place(vec(-65, -40))), wait(3)));
  }

  // ---- a solved level

  gameSuccess1(): void {
    // One that was skipped may still come to its end, in its photo.
    if (this.successState === 2) return;
    if (!this.isSolved) this.earned = record(this);
    this.successState = 1;
    console.log('过关成功-------------------gameSuccess1--');
    this.help.calmDown();
  }

  gameSuccess2(): void {
    // A level may say twice that it has ended.
    if (!this.isSolved) return;
    // A finger that still rests on a button would press it through the panel that comes.
    touches.cancel();
    console.log('## 过关成功: ', this.level);
    fw.cls.screenTap.stop();
    // One that was skipped could still be solved in its photo, by a phone that is put away.
    fw.sdk.stopAccelerometerEvent();
    this.help.calmDown();
    kwibo_vut_Common.new_user_Day_statistic('lv_clear_total');
    this.isPlayingInsert = false;

    const isCelebrated = celebrate(this, this.earned);
    const hasPanel = findEgg(this) || isCelebrated;
    const hasChest = !(hasPanel && this.mode === 0) && checkShowTreasureOrVideoShare(this);
    console.log(hasPanel, hasChest, this.successState);
    this.successState = 2;
    if (hasPanel || hasChest) return;
    showInterstitial(this);
    this.showSuccessUI();
  }

  /** Every way into the level-cleared panel ends here. */
  showSuccessUI(): void {
    this.help.balloon.active = false;
    this.successUINode.active = true;
  }

  /** With the flag the level-cleared panel follows. */
  showStudentLevel(flag = true): void {
    showStudent(this, flag);
  }

  /** The same for the student that was earned by a video. */
  showStudentLevel2(flag = true): void {
    showStudent(this, flag, true);
  }

  // ---- panels

  /** Until the panel has arrived, nothing else can be tapped. One that takes long is left out, and is there the next time. */
  open<Name extends string>(name: PanelName<Name>, holder: Node, opening: Opening<PanelOf<Name>> = {}): void {
    const show = () => this.panels.open(name, holder, opening);
    if (resources.peek(name.path)) {
      show();
      return;
    }
    const end = (then: () => void) => {
      if (!this.coming.delete(end) || this.isGone) return;
      this.shield.active = this.coming.size > 0;
      then();
    };
    const missing = () => end(opening.failed ?? noNetwork);
    this.coming.add(end);
    this.shield.active = true;
    resources.load(name.path, error => (error ? missing() : end(show)));
    this.scheduleOnce(missing, PATIENCE);
  }

  onShowGetEasterEggUI(id: string, onClose?: (() => void) | null): void {
    this.open(this.easterEggGetPrefab, this.classOnePanelRoot, {
      opened: egg => egg.initData(id, onClose),
      failed: () => onClose?.(),
    });
  }

  onShowEasterEggHintNode(hint: string): void {
    this.open(this.easterEggHintPrefab, this.classOnePanelRoot, {
      opened: egg => egg.initData(hint),
      failed: () => {},
    });
  }

  // ---- what panels and levels ask this scene for

  showTipsUI(text: string): void {
    kwibo_vut_Common.sceneMgr.showTipsUI(text);
  }

  lookVideo = (source?: unknown): void => this.help.lookVideo(source);
  openTipUI = (): void => this.help.openTipUI();
  updateKey = (): void => this.help.updateKey();
  getKeyEvents = (videoType?: string): void => this.help.getKeyEvents(videoType);
  checkShowTipsGuidPanel = (): void => this.help.checkShowTipsGuidPanel();

  // ---- buttons

  onRestartBtn(): void {
    if (this.successState) return;
    playClip(CLICK);
    this.init();
  }

  onBackBtn(): void {
    console.log('点击游戏界面返回按钮');
    this.leaveFor('levels');
  }

  /** From the level-cleared panel to the home scene. */
  onSuccessBackBtn(): void {
    console.log('胜利界面点击返回按钮');
    this.leaveFor('home');
  }

  private leaveFor(scene: 'levels' | 'home'): void {
    if (this.isSolved) return;
    playClip(CLICK);
    leadTo(scene);
  }

  onTitlesBtn(): void {
    kwibo_vut_Common.sceneMgr.playBtnSound();
    this.open(this.titlesPrefab, this.titlesNode);
  }

  // ---- advertisements around the level

  private readonly showBanner = (): void =>
    fw.sdk.showBannerAd(cst.BannerADType.GAME_PLAYING, kwibo_vut_Common.sceneMgr.bannerNode);

  private readonly hideBanner = (): void => fw.sdk.hideBannerAd();

  /** The list of titles brings its own. Those of the level-cleared panel make room for it, and come back after it. */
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
