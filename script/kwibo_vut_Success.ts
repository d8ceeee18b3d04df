/**
 * Celebrates a solved level: it lives on in a photo, a line makes the player smile, paper flies, and the next riddle
 * waits. The bar above it, with keys, level and title, is that of the game scene.
 */
import {
  bus,
  Component,
  call,
  ease,
  fadeIn,
  forever,
  instantiate,
  label,
  loop,
  moveBy,
  node,
  resources,
  rotateBy,
  scaleTo,
  settle,
  type Template,
  type TouchEvent,
  together,
  vec,
  view,
} from '../engine/index.ts';
import { fw } from '../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { calm, pulse, wib_rek_AnimeLib } from './anime/wib_rek_AnimeLib.ts';
import { levelText } from './common/levels.ts';
import { cst } from './config/wib_rek_const.ts';
import { playClip } from './ctrler/wib/wib_jqz_audioCtrler.ts';
import { modeAnnouncedAt } from './game/afterLevel.ts';
import { throwConfetti } from './game/confetti.ts';
import { kwibo_vut_Common, TALL } from './kwibo_vut_Common.ts';
import type { quimbel_game } from './quimbel_game.ts';
import { inLines } from './ui/base/inLines.ts';
import { panel } from './ui/base/panels.ts';
import { fading } from './ui/base/ScenePanels.ts';
import { isOn, showVideoIcon } from './ui/base/shown.ts';
import { press } from './ui/base/students.ts';
import { nameMode } from './ui/base/themeTag.ts';

const MUSIC = 'resources/kwibo_vut/audio/kwibo_vut_gamepass.mp3';
const CLICK = 'kwibo_vut_click';
const STAMP = 'kwibo_vut_pop';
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
/** Heights of a line of praise and of a picture, with what is around them. */
const PRAISE = { line: 136, picture: 200 };
/** Where the photo stands above them, and how large. */
const PHOTO = { line: { y: 50, scale: 1 }, picture: { y: 80, scale: 0.86 } };
/** From where the paper flies, on both sides. */
const CORNER = { x: 230, y: 0 };
/** Levels at which a player who never signed in is invited to, and at which the game asks for stars. */
const SIGN_IN_LEVEL = 22;
const RATING_LEVEL = 33;
/** Seconds from "next" to the chest that may follow it, and showings until other games may. */
const CHEST_AFTER = 0.3;
const GAME_BOX_AFTER = 6;

export class kwibo_vut_Success extends Component {
  bglight = node();
  lightNode = node();
  photo = node();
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
  /** The row of buttons. */
  btns = node();
  shareVideoBtn = node();
  lookVideoBtn = node();
  nextBtnNode = node();
  /** Takes the place of "next" after a mode's last level. */
  backBtnNode = node();
  selectRoot = node();
  selectMark = node();
  /** Points home when something has been earned. */
  m_imgFinger = node();
  taskBtn = node();
  jinxiBtn = node();
  taskNode = node();
  taskPrefab = panel('kwibo_vut_signInPanel');
  classOnePanelRoot = node();
  easterEggUIPrefab = panel('easterEggUINode');
  starPrefab = panel('kwibo_vut_ios_start', 'kwibo_vut_startUI');

  /** "Next" brings a key, for a video. */
  private selected = false;
  private stampY = 0;
  /** The theme mode that is recommended. */
  private newMode?: number;

  private get game(): quimbel_game {
    return kwibo_vut_Common.gameScene as quimbel_game;
  }

  override onLoad(): void {
    fw.bb.canSignIn.on(this.checkShowRedPoint, this);
    this.stampY = this.completeNode.y;
    this.bglight.run(forever(rotateBy(6, 360)));
    this.lightNode.run(forever(rotateBy(4, 360)));
    kwibo_vut_Common.times = 0;
  }

  override onDestroy(): void {
    fw.bb.canSignIn.off(this.checkShowRedPoint);
  }

  override onEnable(): void {
    kwibo_vut_Common.trackLevel('level_Win_');
    kwibo_vut_Common.checkIfCanSignIn();
    this.checkShowRedPoint();
    if (!kwibo_vut_Common.refreshConfigTimes) {
      kwibo_vut_Common.refreshConfigTimes = 1;
      kwibo_vut_Common.reFreshHttpRequestShieldIP();
    }
    kwibo_vut_Common.saveLevelInfo();
    kwibo_vut_Common.times++;
    this.setBtns();
    this.askForStars();
    fw.cls.audio.play_music(MUSIC, true);
    this.tellForeshow();
    this.tellNews();
    this.tellPraise();
    this.btnJumpAction();
    this.game.showTitle();
    this.celebrate();
    this.checkShowSignInPanel();
    this.scheduleOnce(this.checkShowSelectRoot);
  }

  // ---- the party

  private celebrate(): void {
    const { photo, praise, btns, completeNode: stamp } = this;
    const place = praise.height === PRAISE.picture ? PHOTO.picture : PHOTO.line;
    for (const node of [photo, praise, btns]) {
      calm(node);
      node.scale = 0.6;
      node.run(scaleTo(0.4, node === photo ? place.scale : 1, ease.backOut));
    }
    photo.y = place.y;
    stamp.stopAll();
    // On the edge of the praise, however high that is.
    stamp.y = this.stampY + praise.height - PRAISE.line - 30;
    stamp.opacity = 50;
    stamp.scale = 3;
    stamp.run(
      together(scaleTo(0.3, 1, ease.inRate(3)), fadeIn(0.3), moveBy(0.3, vec(0, 30))),
      call(() => {
        playClip(STAMP);
        for (const side of [-1, 1]) throwConfetti(this.node, vec(side * CORNER.x, CORNER.y), -side);
      }),
    );
  }

  /** What the level has to say about its trick: a line, or a picture that explains it. */
  private tellPraise(): void {
    const design = kwibo_vut_Common.setLevelMap(this.game.level - 1) ?? 0;
    const picture = PRAISE_PICTURES[design];
    this.tipNode.destroyChildren();
    this.tipLabel.text = picture ? '' : inLines(levelText(design).praise ?? '', LINE);
    this.praise.height = picture ? PRAISE.picture : PRAISE.line;
    settle(this.praise);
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

  /** A new theme mode is recommended after the level that opens it, and after three more, on screens that have room. */
  private tellNews(): void {
    const { mode, level } = this.game;
    const hasModes = mode === 0 && kwibo_vut_Common.lauchConfig.isNewGameMode === 1 && view.ratio > TALL;
    this.newMode = hasModes ? [0, 1, 2, 3].map(ago => modeAnnouncedAt(level - ago)).find(Boolean) : undefined;
    const { newGameTips, newGameBtn1, newGameBtn2, newMode } = this;
    for (const part of [newGameTips, newGameBtn1, newGameBtn2]) part.active = !!newMode;
    if (!newMode) return;
    nameMode(newGameBtn1, newMode);
    for (const part of [newGameTips, newGameBtn1, newGameBtn2]) pulse(part, 1.04, 0.5);
  }

  onNewGameBtn(): void {
    playClip(CLICK);
    if (this.newMode) kwibo_vut_Common.gotoNewGame(this.newMode);
  }

  // ---- which buttons there are

  private setBtns(): void {
    const { isAuditing, lauchConfig, growthLineCommon: growth } = kwibo_vut_Common;
    const { hasScreenRecording, isIOS } = fw;
    const isLast = this.game.level === fw.cls.lvIndex.maxLv;
    const isWaitedFor =
      growth.growthLineRoomWaitingForGetArr.length + growth.growthLineStudentWaitingForGetArr.length > 0;
    const canShare = fw.cls.screenTap.checkReaward();
    const hasGift = !fw.isRedbagPlayer && !fw.isQTT && !fw.isDOUYIN_LITE && !fw.isANDROID_PLOVA;
    const entries = {
      backBtn: lauchConfig.isGrowthLine === 1,
      m_imgFinger: isWaitedFor,
      m_imgRedPoint: isWaitedFor,
      taskBtn: !isAuditing || isIOS,
      jinxiBtn: hasGift && (!isAuditing || isIOS),
      easterEggUIBtn: lauchConfig.isNewGameMode === 1,
      nextBtnNode: !isLast,
      backBtnNode: isLast,
      shareVideoBtn: hasScreenRecording && (!!isAuditing || !isOn('winbtnchange')),
      lookVideoBtn: !hasScreenRecording || (!isAuditing && !canShare && !fw.isZJTD),
    };
    for (const [name, shows] of Object.entries(entries)) this.node.need(name).active = shows;
    if (!hasScreenRecording) this.orderRow();
    showVideoIcon(this.lookVideoBtn, !!isAuditing || isOn('videoicon'));
    showVideoIcon(this.jinxiBtn, isOn('videoicon'));
    calm(this.m_imgFinger);
    this.m_imgFinger.run(forever(scaleTo(0.5, 0.9), scaleTo(0.5, 0.5)));
    pulse(this.jinxiBtn, 1.2, 0.3);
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
    const { level } = this.game;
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
    const { level } = this.game;
    console.log(level);
    if (fw.isAppLink_QTT && !fw.cls.qttCoin.checkIfNecessarilyQttSignIn()) return;
    playClip(CLICK);
    this.handleNextBtnFollow();
    this.node.active = false;
    fw.cls.lvIndex.jumpToLv(level + 1);
    bus.emit('game_initLevel');
    kwibo_vut_Common.subEvent('win_next');
  }

  /** At most one thing comes with the next level. */
  private handleNextBtnFollow(): void {
    const { isAuditing, times } = kwibo_vut_Common;
    const { game } = this;
    if (this.selected)
      kwibo_vut_Common.QQPlayLookVideo(cst.VideoADType.NORMAL, earned => earned && this.addKeyEvent(1));
    else if (!isAuditing && isOn('winbox') && fw.shouldShowNextBtnFollowTreasure)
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
    playClip(CLICK);
    this.node.active = false;
    bus.emit('game_initLevel');
  }

  // ---- keys

  addKeyEvent(keys: number): void {
    kwibo_vut_Common.setKeyCount(keys);
    this.game.help.showKeyFlight();
  }

  onLookVidoeBtn(_event: unknown, custom?: string): void {
    if (Number(custom) === 7) kwibo_vut_Common.iOSCustomTrackerWithName('rewarde_btn006');
    this.game.help.watch(cst.VideoADType.SUCCEED_VIDEO_GET_KEY, () => this.addKeyEvent(1));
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
    this.taskBtn.need('redPoint').active = canSignIn;
    calm(this.taskBtn);
    if (canSignIn) wib_rek_AnimeLib.commonScale_LoopAction(this.taskBtn, 0.2, 0.1);
  };

  private checkShowSignInPanel(): void {
    const { aotuShowSignIn, signInState } = fw.lsd;
    if (kwibo_vut_Common.isAuditing || this.game.level !== SIGN_IN_LEVEL || aotuShowSignIn.value) return;
    if (Object.values(signInState.value).includes(1)) return;
    playClip(CLICK);
    this.game.open(this.taskPrefab, this.taskNode, {
      opened: () => {
        aotuShowSignIn.value = true;
      },
    });
  }

  /** Asked for when the daily tasks close. Nothing here shows how far they are. */
  checkTaskState(): void {}

  onTaskBtn(): void {
    playClip(CLICK);
    this.game.open(this.taskPrefab, this.taskNode);
  }

  onEasterEggBtn(event: TouchEvent): void {
    press(event, 0.3);
    this.game.open(this.easterEggUIPrefab, this.classOnePanelRoot, { failed: () => {} });
  }

  private askForStars(): void {
    const { isAuditing } = kwibo_vut_Common;
    if (isAuditing || this.game.level !== RATING_LEVEL || !isOn('comment') || !fw.isIOS) return;
    this.game.open(this.starPrefab, this.game.classOnePanelRoot, fading);
  }
}
