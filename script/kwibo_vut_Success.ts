/**
 * Celebrates a solved level: it lives on in a photo and plays its ending there, a line makes the player smile, paper
 * flies, and the next riddle waits. The bar above it, with keys, level and title, is that of the game scene.
 */
import {
  bus,
  buttonOf,
  call,
  director,
  ease,
  effects,
  fadeIn,
  forever,
  instantiate,
  label,
  loop,
  Mirror,
  moveBy,
  type Node,
  node,
  resources,
  rotateBy,
  scaleTo,
  settle,
  type Template,
  together,
  vec,
} from '../engine/index.ts';
import { fw } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { calm, pulse, wib_rek_AnimeLib } from './anime/wib_rek_AnimeLib.ts';
import { levelText } from './common/levels.ts';
import { cst } from './config/wib_rek_const.ts';
import { throwConfetti } from './game/confetti.ts';
import { EGG_FOUND, modeAnnouncedAt } from './game/GameSuccess.ts';
import { HostOffers } from './game/HostOffers.ts';
import { kwibo_vut_Common } from './kwibo_vut_Common.ts';
import { inLines } from './ui/base/inLines.ts';
import { isBuilt, panel } from './ui/base/panels.ts';
import { fading } from './ui/base/ScenePanels.ts';
import { isOn, showVideoIcon, showWhere } from './ui/base/shown.ts';
import { nameMode } from './ui/base/themeTag.ts';

const MUSIC = 'resources/kwibo_vut/audio/kwibo_vut_gamepass.mp3';
/** Design levels that are praised with a picture, by the end of its name in `prefab/tip`. */
const PRAISE_PICTURES: Record<number, string> = {
  5: '5',
  18: '18_1',
  22: '22_1',
  23: '23_1',
  228: '228',
  238: '238',
};
/** Width of a line of praise, in font sizes. */
const LINE = 12.2;
/** Height of the row of buttons, and where it starts when it is to jump into place, in seconds and units. */
const ROW = { y: -380, from: -500, waits: 0.3 };
/** Height of the photo, and what the news of a theme mode takes above it. */
const PHOTO = { height: 580, news: 66 };
/** Size at which a level fits into the photo on its side. */
const SIDEWAYS = 0.78;
/** Seconds after which the photo is turned anew, if the last word has turned. */
const TURN = 0.3;
/** From where the paper flies, on both sides. */
const CORNER = { x: 230, y: 0 };
/** Levels at which a player who never signed in is invited to, and at which the game asks for stars. */
const SIGN_IN_LEVEL = 22;
const RATING_LEVEL = 33;
/** Taps on the crown that find its egg. */
const CROWN = { egg: '3', taps: 2 };
/** Seconds from "next" to the chest that may follow it, and showings until other games may. */
const CHEST_AFTER = 0.3;
const GAME_BOX_AFTER = 6;

export class kwibo_vut_Success extends HostOffers {
  // ---- the party

  bglight = node();
  lightNode = node();
  /** The solved level lives on in it. */
  photo = node();
  /** Holds the level, turned as the phone was when it was solved. */
  turned = node();
  stage = node();
  /** Jumps into the picture of a level that was skipped. */
  leaper = node();
  imgCrown = node();
  completeNode = node();
  praise = node();
  tipLabel = label();
  /** Holds a picture in place of the line. */
  tipNode = node();
  subName = label();
  /** Tells of a new theme mode, with two buttons that lead there. */
  newGameTips = node();
  newGameBtn1 = node();
  newGameBtn2 = node();

  // ---- the row of buttons

  btns = node();
  shareVideoBtn = node();
  lookVideoBtn = node();
  nextBtnNode = node();
  /** Takes the place of "next" after a mode's last level. */
  backBtnNode = node();
  selectRoot = node();
  selectMark = node();

  // ---- the buttons at the sides

  /** Leads home; the finger points there when something has been earned. */
  backBtn = node();
  m_imgFinger = node();
  m_imgRedPoint = node();
  taskBtn = node();
  jinxiBtn = node();
  jinxiTTBtn = node();
  easterEggUIBtn = node();

  taskNode = node();
  taskPrefab = panel('kwibo_vut_signInPanel');
  starPrefab = panel('kwibo_vut_ios_start', 'kwibo_vut_startUI');
  easterEggUIPrefab = panel('easterEggUINode');
  boxing = 'kwibo_vut_pop';

  /** "Next" brings a key, for a video. */
  private selected = false;
  private touchImgCrownCount = 0;
  private m_jinxiBtn!: Node;
  private stampY = 0;
  private photoSize = 1;
  /** The theme mode that is recommended. */
  private newMode?: number;

  private get mode(): number {
    return fw.cls.lvIndex.currentGameIndex ?? 0;
  }

  private get level(): number {
    return fw.cls.lvIndex.currentLevel;
  }

  override onLoad(): void {
    fw.bb.canSignIn.on(this.checkShowRedPoint, this);
    this.m_jinxiBtn = fw.isZJTD ? this.jinxiTTBtn : this.jinxiBtn;
    this.nodeEventOn(this.taskNode);
    this.stampY = this.completeNode.y;
    this.bglight.run(forever(rotateBy(6, 360)));
    this.lightNode.run(forever(rotateBy(4, 360)));
    kwibo_vut_Common.times = 0;
    this.imgCrown.on('touch-start', () => this.touchCrown());
    this.stage.addComponent(Mirror, mirror => {
      mirror.of = this.game.levelNode;
    });
    director.events.on('kwibo_vut_successShowMoreGame', this.onShowMoreGame, this);
    bus.on('refreshCountLable', this.showCoins, this);
  }

  override onDestroy(): void {
    fw.bb.canSignIn.off(this.checkShowRedPoint);
  }

  override onEnable(): void {
    if (this.level <= 100 && this.mode === 0)
      kwibo_vut_Common.iOSCustomTrackerWithName(`level_Win_${String(this.level).padStart(3, '0')}`);
    kwibo_vut_Common.checkIfCanSignIn();
    this.checkShowRedPoint();
    if (!kwibo_vut_Common.refreshConfigTimes) {
      kwibo_vut_Common.refreshConfigTimes = 1;
      kwibo_vut_Common.reFreshHttpRequestShieldIP();
    }
    kwibo_vut_Common.saveLevelInfo();
    kwibo_vut_Common.times++;
    this.showAds();
    this.setBtns();
    this.askForStars();
    fw.cls.audio.play_music(MUSIC, true);
    this.showHostRewards();
    this.tellForeshow();
    this.tellNews();
    this.tellPraise();
    this.btnJumpAction();
    this.game.showTitle();
    if (fw.isWX) this.setMoreGameBtn();
    this.clearStage();
    this.turnPhoto();
    this.schedule(this.turnPhoto, TURN);
    this.leaper.active = this.game.isSkipped;
    this.celebrate();
    this.checkShowSignInPanel();
    this.touchImgCrownCount = 0;
    this.scheduleOnce(this.checkShowSelectRoot);
  }

  override onDisable(): void {
    this.hideAds();
  }

  // ---- the party

  /** The photo shows neither the question nor the tick. */
  private clearStage(): void {
    for (const name of ['title', 'right']) {
      const part = this.game.levelNode.find(name);
      if (part) part.opacity = 0;
    }
  }

  /** Words on the stage are written for whoever holds the phone upside down, or on its side. */
  private readonly turnPhoto = (): void => {
    const said = [...this.game.levelNode.all()].findLast(node => node.name === 'words' && node.isActiveInTree);
    const angle = said ? said.pointToWorld(vec(0, 1)).minus(said.pointToWorld(vec())).heading : 0;
    const turns = Math.round(angle / 90);
    this.turned.angle = -90 * turns;
    this.turned.scale = turns % 2 ? SIDEWAYS : 1;
  };

  private celebrate(): void {
    const { photo, praise, btns, completeNode: stamp } = this;
    for (const node of [photo, praise, btns]) {
      calm(node);
      node.scale = 0.6;
      node.run(scaleTo(0.4, node === photo ? this.photoSize : 1, ease.backOut));
    }
    stamp.stopAll();
    stamp.y = this.stampY - 30;
    stamp.opacity = 50;
    stamp.scale = 3;
    stamp.run(
      together(scaleTo(0.3, 1, ease.inRate(3)), fadeIn(0.3), moveBy(0.3, vec(0, 30))),
      call(() => {
        if (kwibo_vut_Common.isSoundOn === 1) effects.play(this.boxing);
        for (const side of [-1, 1]) throwConfetti(this.node, vec(side * CORNER.x, CORNER.y), -side);
      }),
    );
  }

  /** What the level has to say about its trick: a line, or a picture that explains it. */
  private tellPraise(): void {
    const design = kwibo_vut_Common.setLevelMap(this.level - 1) ?? 0;
    const picture = PRAISE_PICTURES[design];
    this.tipNode.destroyChildren();
    this.tipLabel.text = picture ? '' : inLines(levelText(design).praise ?? '', LINE);
    if (!picture) return;
    const path = `kwibo_vut/prefab/tip/kwibo_vut_tip${picture}`;
    const { times } = kwibo_vut_Common;
    resources.load<Template>(path, (_error, template) => {
      if (!template) console.log('未找到成功语预制文件');
      else if (times === kwibo_vut_Common.times && !this.isGone)
        this.tipNode.add(instantiate(template, path)).scale = 0.8;
    });
  }

  private tellForeshow(): void {
    const text = kwibo_vut_Common.getLvForeshow();
    const box = this.subName.node.parent!;
    this.subName.text = text;
    box.active = !!text;
    box.width = this.subName.node.width + 64;
  }

  /** A new theme mode is recommended after the level that opens it, and after three more. */
  private tellNews(): void {
    const hasModes = this.mode === 0 && kwibo_vut_Common.lauchConfig.isNewGameMode === 1;
    this.newMode = hasModes ? [0, 1, 2, 3].map(ago => modeAnnouncedAt(this.level - ago)).find(Boolean) : undefined;
    const { newGameTips, newGameBtn1, newGameBtn2, newMode } = this;
    for (const part of [newGameTips, newGameBtn1, newGameBtn2]) part.active = !!newMode;
    const room = newGameTips.y - PHOTO.news - this.photo.y;
    this.photoSize = newMode ? Math.min(1, room / PHOTO.height) : 1;
    if (!newMode) return;
    nameMode(newGameBtn1, newMode);
    for (const part of [newGameTips, newGameBtn1, newGameBtn2]) pulse(part, 1.04, 0.5);
  }

  onNewGameBtn(): void {
    this.game.playBtnSound();
    if (this.newMode) kwibo_vut_Common.gotoNewGame(this.newMode);
  }

  /** The crown wobbles when it is tapped, and hides an egg. */
  private touchCrown(): void {
    wib_rek_AnimeLib.shake(this.imgCrown, 0.05, 8);
    this.touchImgCrownCount++;
    if (this.touchImgCrownCount < CROWN.taps) return;
    this.touchImgCrownCount = 0;
    if (isBuilt(EGG_FOUND)) kwibo_vut_Common.getEasterEggById(CROWN.egg);
  }

  // ---- which buttons there are

  private setBtns(): void {
    const { isAuditing, lauchConfig, growthLineCommon: growth } = kwibo_vut_Common;
    const { hasScreenRecording, isIOS } = fw;
    const isLast = this.level === fw.cls.lvIndex.maxLv;
    const hasVideoIcon = isOn('videoicon');
    const hasHome = lauchConfig.isGrowthLine === 1 && isBuilt('quimbel_start');
    const isWaitedFor =
      growth.growthLineRoomWaitingForGetArr.length + growth.growthLineStudentWaitingForGetArr.length > 0;
    const canShare = fw.cls.screenTap.checkReaward();
    const hasGift = !fw.isRedbagPlayer && !fw.isQTT && !fw.isDOUYIN_LITE && !fw.isANDROID_PLOVA;

    if (!hasScreenRecording) this.orderRow();
    showWhere(
      [this.backBtn, hasHome],
      [this.m_imgFinger, isWaitedFor],
      [this.m_imgRedPoint, isWaitedFor],
      [this.taskBtn, (!isAuditing || isIOS) && isBuilt(this.taskPrefab)],
      [this.jinxiTTBtn, fw.isZJTD && hasGift && !isAuditing],
      [this.jinxiBtn, !fw.isZJTD && hasGift && (!isAuditing || isIOS)],
      [this.easterEggUIBtn, lauchConfig.isNewGameMode === 1 && isBuilt(this.easterEggUIPrefab)],
      [this.nextBtnNode, !isLast],
      [this.backBtnNode, isLast && isBuilt('quimbel_start')],
      [this.shareVideoBtn, hasScreenRecording && (!!isAuditing || !isOn('winbtnchange'))],
      [this.lookVideoBtn, !hasScreenRecording || (!isAuditing && !canShare && !fw.isZJTD)],
    );
    showVideoIcon(this.lookVideoBtn, !!isAuditing || hasVideoIcon);
    showVideoIcon(this.m_jinxiBtn, hasVideoIcon);
    calm(this.m_imgFinger);
    this.m_imgFinger.run(forever(scaleTo(0.5, 0.9), scaleTo(0.5, 0.5)));
    pulse(this.m_jinxiBtn, 1.2, 0.3);
    this.showHostButtons();
    this.scheduleOnce(this.checkShareBtn, 1);
    // The tick box looks for its place below "next" in this very frame.
    settle(this.btns);
  }

  /** A recording is ready a moment after the level. */
  private readonly checkShareBtn = (): void => {
    const canShare = !!kwibo_vut_Common.isAuditing || fw.cls.screenTap.checkReaward();
    this.shareVideoBtn.active = fw.hasScreenRecording && canShare;
  };

  private orderRow(): void {
    const { times, isAuditing } = kwibo_vut_Common;
    const nextFirst = times > 4 && times % 3 === 0 && !isAuditing && isOn('winbtnchange');
    const others = [this.shareVideoBtn, this.lookVideoBtn, this.backBtnNode];
    const row = nextFirst ? [this.nextBtnNode, ...others] : [...others, this.nextBtnNode];
    row.forEach((button, place) => {
      button.siblingIndex = place;
    });
  }

  private btnJumpAction(): void {
    const jumps = !kwibo_vut_Common.isAuditing && isOn('winbtnjump');
    this.btns.y = jumps ? ROW.from : ROW.y;
    if (jumps) this.scheduleOnce(this.jump, ROW.waits);
  }

  private readonly jump = (): void => {
    this.btns.y = ROW.y;
  };

  /** On level 11, 21, 31 and so on the key is offered together with "next". */
  private readonly checkShowSelectRoot = (): void => {
    this.selectRoot.x = this.nextBtnNode.x;
    const { level } = this;
    const inside = level > 10 && level < fw.cls.lvIndex.maxLv && level % 10 === 1;
    this.select(inside && isOn('videoSelect'));
    this.selectRoot.active = this.selected;
  };

  private select(on: boolean): void {
    this.selected = on;
    this.selectMark.active = on;
  }

  btnClick_select(): void {
    this.select(!this.selected);
  }

  // ---- on to the next level

  onNextBtn(): void {
    console.log(this.level);
    if (fw.isAppLink_QTT && !fw.cls.qttCoin.checkIfNecessarilyQttSignIn()) return;
    this.game.playBtnSound();
    this.handleNextBtnFollow();
    this.node.active = false;
    fw.cls.lvIndex.jumpToLv(this.level + 1);
    bus.emit('game_initLevel');
    kwibo_vut_Common.subEvent('win_next');
  }

  /** At most one thing comes with the next level. */
  private handleNextBtnFollow(): void {
    const { isAuditing, times } = kwibo_vut_Common;
    const { game } = this;
    if (this.selected)
      kwibo_vut_Common.QQPlayLookVideo(cst.VideoADType.NORMAL, earned => earned && this.addKeyEvent(1));
    else if (!isAuditing && isOn('winbox') && fw.shouldShowNextBtnFollowTreasure && game.hasTreasure)
      loop.after(CHEST_AFTER, () => {
        if (game.isGone) return;
        fw.shouldShowNextBtnFollowTreasure = false;
        game.treasurePanel.active = true;
      });
    else if (fw.isQQ && !isAuditing && fw.shouldShowNextBtnFollowGameBox && times >= GAME_BOX_AFTER) {
      fw.shouldShowNextBtnFollowGameBox = false;
      fw.sdk.showGameBox();
    }
  }

  onRestartBtn(): void {
    this.game.playBtnSound();
    this.node.active = false;
    bus.emit('game_initLevel');
  }

  // ---- keys

  addKeyEvent(keys: number | string): void {
    kwibo_vut_Common.setKeyCount(Number.parseInt(String(keys), 10));
    this.game.showKeyFlight();
  }

  onLookVidoeBtn(_event: unknown, custom?: string): void {
    if (Number(custom) === 7) kwibo_vut_Common.iOSCustomTrackerWithName('rewarde_btn006');
    this.game.watch(cst.VideoADType.SUCCEED_VIDEO_GET_KEY, () => this.addKeyEvent(1));
  }

  onShareVideo(): void {
    fw.cls.screenTap.share(shared => {
      if (!shared) return;
      this.addKeyEvent(1);
      this.shareVideoBtn.active = false;
      this.game.showTipsUI('恭喜获得奖励');
    });
  }

  // ---- sign-in, eggs, stars

  private readonly checkShowRedPoint = (): void => {
    console.log('[success][checkShowRedPoint]');
    const canSignIn = fw.bb.canSignIn.value;
    const point = this.taskBtn.child('redPoint');
    if (point) point.active = canSignIn;
    calm(this.taskBtn);
    if (canSignIn) wib_rek_AnimeLib.commonScale_LoopAction(this.taskBtn, 0.2, 0.1);
  };

  private checkShowSignInPanel(): void {
    const { aotuShowSignIn, signInState } = fw.lsd;
    if (kwibo_vut_Common.isAuditing || this.level !== SIGN_IN_LEVEL || aotuShowSignIn.value) return;
    if (Object.values(signInState.value).includes(1) || !isBuilt(this.taskPrefab)) return;
    this.game.playBtnSound();
    this.game.open(this.taskPrefab, this.taskNode, {
      opened: () => {
        aotuShowSignIn.value = true;
      },
    });
  }

  onTaskBtn(): void {
    this.game.playBtnSound();
    this.openBuilt(this.taskPrefab, this.taskNode);
  }

  onEasterEggBtn(): void {
    kwibo_vut_Common.sceneMgr.playBtnSound();
    kwibo_vut_Common.imposeBtnClick(buttonOf(this.easterEggUIBtn), 0.3);
    this.game.open(this.easterEggUIPrefab, this.classOnePanelRoot, {
      failed: () => {},
    });
  }

  private askForStars(): void {
    const { isAuditing } = kwibo_vut_Common;
    if (isAuditing || this.level !== RATING_LEVEL || !isOn('comment') || !fw.isIOS) return;
    if (isBuilt(this.starPrefab)) this.game.open(this.starPrefab, this.game.classOnePanelRoot, fading);
  }
}
