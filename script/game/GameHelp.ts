/** Help for a stuck player: hints, the answer and the skip cost keys, and a key costs a video. */
import {
  bus,
  Component,
  device,
  forever,
  Label,
  label,
  loop,
  moveBy,
  node,
  type TouchEvent,
  touches,
  vec,
  view,
  wait,
} from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { calm, pulse } from '../anime/wib_rek_AnimeLib.ts';
import { levelMaps } from '../common/levelMaps.ts';
import { themeModes } from '../common/themeModes.ts';
import { cst } from '../config/wib_rek_const.ts';
import { playClip } from '../ctrler/wib/wib_jqz_audioCtrler.ts';
import { kwibo_vut_Common, OpenFor } from '../kwibo_vut_Common.ts';
import type { quimbel_game } from '../quimbel_game.ts';
import { panel } from '../ui/base/panels.ts';
import { isOn, showVideoIcon } from '../ui/base/shown.ts';
import { inviteByCodeWord } from '../ui/base/ways.ts';
import { kwibo_vut_lvTips } from '../ui/panel/kwibo_vut_lvTips.ts';
import { KeyFlight } from './KeyFlight.ts';

const CLICK = 'kwibo_vut_click';
/** Every so many wrong answers, help is offered. */
const WRONG_TAPS = 3;
/** Wrong answers that follow each other faster count as one, in milliseconds. */
const WRONG_TAP_GAP = 1000;
/** Up to this main-line level the answer can be had for a share. */
const LAST_SHARED_ANSWER = 60;
/** Set once a new player has bought a hint on one of the first levels. */
const KNOWS_TIPS = 'kwibo_vut_1to5firstClickTipBtn';
const FIRST_LEVELS = 5;
/** Seconds for which a film that was asked for bars the next one: hosts may load it so long, and some never answer. */
const FILM_COMES = 30;
/** Seconds until the buttons begin to pulse. */
const PULSE = 5;
/** Seconds that the balloon waits beside the screen, and those in which it crosses it. */
const BALLOON = { waits: 3, crosses: 10 };

/** Videos of the get-key buttons, by the text that the button hands over. */
const KEY_VIDEOS: Record<number, [videoType: string, tracker?: string]> = {
  1: [cst.VideoADType.GAME_GET_KEY, 'rewarde_btn008'],
  2: [cst.VideoADType.SUCCEED_GEY_KEY],
  3: [cst.VideoADType.SUCCEED_TAVRINFUL_BOX, 'rewarde_btn007'],
};

/** Theme modes whose players are counted when they need help. */
const REPORTED_THEMES: Record<number, [page: string, theme: string]> = {
  1: ['mry_level', '美人鱼'],
  2: ['newGame2_level', themeModes[2].title],
};

export class GameHelp extends Component {
  keyBarNode = node();
  keyLabel = label();
  addKeyBtnNode = node();
  /** The key that flies to the key bar. */
  keyNode = node();
  balloon = node();
  tipBtn = node();
  /** Bobs under the tip button. */
  tipsHand = node();
  getAnswerBtn = node();
  getKeyBtn = node();
  douyinLiteShareBtn = node();
  tipUINode = node();
  skipNode = node();
  skipPrefab = panel('kwibo_vut_Skip', 'kwibo_vut_skipUI');
  shopPrefab = panel('kwibo_vut_Shop', 'kwibo_vut_shopUI');
  tipsGuidPrefab = panel('kwibo_vut_tipsGuidPanel');

  /** What the answer costs in this level: a share or a video. */
  getAnswerBtnTag: 'share' | 'video' = 'video';
  errorTimes = 0;
  lastcheckShowTipsGuidTime = 0;
  private tipsHandStartPos = vec();
  private keyFlight!: KeyFlight;
  /** When the film was asked for that has not been answered yet. */
  private askedAt = Number.NEGATIVE_INFINITY;

  private get game(): quimbel_game {
    return kwibo_vut_Common.gameScene as quimbel_game;
  }

  /** Nothing can be bought while a solved level ends, or while a key is on its way. */
  private get isBusy(): boolean {
    return this.game.isSolved || this.keyFlight.isFlying;
  }

  override onLoad(): void {
    this.keyFlight = this.keyNode.addComponent(KeyFlight);
    this.keyFlight.land();
    this.tipsHandStartPos = this.tipsHand.position;
    bus.on('game_tip1', () => this.gameTip(0), this);
    bus.on('game_tip2', () => this.gameTip(1), this);
    for (const event of ['game_tip3', 'game_tip7', 'game_tip8']) bus.on(event, this.gameTip3, this);
  }

  override update(): void {
    if (this.keyLabel.text !== String(fw.lsd.keyCount.value)) this.updateKey();
  }

  /** For a level that begins. */
  begin(): void {
    this.errorTimes = 0;
    this.calmDown();
    this.scheduleOnce(this.actionSche2, PULSE);
    this.setUi();
    this.updateKey();
  }

  /** Not every level and host offers all of it. */
  private setUi(): void {
    const { isAuditing, actualLevel } = kwibo_vut_Common;
    const { isNative, isIOS, isDOUYIN_LITE } = fw;
    const { level } = this.game;
    const isLeftOut = isNative && levelMaps.hideBottomBanner.includes(actualLevel);
    const sells = (!isAuditing || isIOS) && !isLeftOut;
    this.getKeyBtn.active = sells && !isDOUYIN_LITE;
    this.getAnswerBtn.active = sells;
    this.douyinLiteShareBtn.active = isDOUYIN_LITE;
    this.balloon.active = !isAuditing && level % 3 === 0;
    if (this.balloon.active) this.showBalloonAnim();

    const byShare = isOn('share') && level <= LAST_SHARED_ANSWER;
    this.getAnswerBtnTag = byShare ? 'share' : 'video';
    this.getAnswerBtn.scale = 0.9;
    showVideoIcon(this.getAnswerBtn, !byShare && isOn('videoicon'));
    for (const button of [this.balloon, this.getKeyBtn]) showVideoIcon(button, isOn('videoicon'));
  }

  private readonly actionSche2 = (): void => {
    for (const button of [this.tipBtn, this.getAnswerBtn]) pulse(button, 1.2, 0.3);
  };

  calmDown(): void {
    this.unschedule(this.actionSche2);
    for (const button of [this.tipBtn, this.getAnswerBtn]) calm(button);
    this.tipsHand.active = false;
  }

  // ---- keys

  updateKey(): void {
    const keys = fw.lsd.keyCount.value;
    this.keyLabel.text = keys;
    if (keys < 1) {
      pulse(this.addKeyBtnNode, 1.2, 0.2);
      this.tipsHand.active = false;
    } else {
      calm(this.tipBtn);
      calm(this.addKeyBtnNode);
    }
    // Without keys the next tip costs a video, unless there is none left to buy.
    const isForVideo = keys < this.game.tipsKeyNeed && !this.ownsTips && isOn('videoicon');
    showVideoIcon(this.tipBtn, isForVideo);
    if (fw.isZJTD) this.tipBtn.getAll(Label)[0].font = isForVideo ? 28 : 38;
  }

  getKeyEvent(_event: TouchEvent | undefined, custom?: string): void {
    const [videoType, tracker] = KEY_VIDEOS[Number.parseInt(custom ?? '', 10)] ?? [];
    if (tracker) kwibo_vut_Common.iOSCustomTrackerWithName(tracker);
    this.getKeyEvents(videoType);
  }

  getKeyEvents(videoType: string = cst.VideoADType.GAME_GET_KEY): void {
    if (!this.isBusy) this.watch(videoType, () => this.addKeyEvent());
  }

  addKeyEvent(keys = 1): void {
    kwibo_vut_Common.sceneMgr.showTipsUI('恭喜获得奖励');
    this.keyFlight.fly(this.keyBarNode, keys);
  }

  /** For a key that counts already. */
  showKeyFlight(): void {
    this.keyFlight.fly(this.keyBarNode, 0);
  }

  onAddBtn(): void {
    if (this.isBusy) return;
    playClip(CLICK);
    const { shopNode } = this.game;
    if (shopNode.children.length) return;
    this.game.open(this.shopPrefab, shopNode, {
      before: shop => {
        shop.m_openByGameFlag = true;
      },
    });
  }

  /** One video at a time, however fast the finger is. One that never came does not bar the next. */
  watch(videoType: string, earned: () => void): void {
    if (loop.time - this.askedAt < FILM_COMES) return;
    this.askedAt = loop.time;
    kwibo_vut_Common.QQPlayLookVideo(videoType, done => {
      this.askedAt = Number.NEGATIVE_INFINITY;
      if (done) earned();
    });
  }

  showBalloonAnim(): void {
    const { balloon } = this;
    const way = vec(view.width + balloon.width);
    balloon.stopAll();
    balloon.x = -way.x / 2;
    const { waits, crosses } = BALLOON;
    balloon.run(forever(wait(waits), moveBy(crosses, way), wait(waits), moveBy(crosses, way.times(-1))));
  }

  onBallloonBtn(): void {
    kwibo_vut_Common.iOSCustomTrackerWithName('rewarde_btn003');
    kwibo_vut_Common.sceneMgr.playBtnSound();
    this.watch(cst.VideoADType.SIGNIN_DOUBLE_GET, () => {
      this.balloon.active = false;
      this.addKeyEvent();
    });
  }

  // ---- hints

  /** A picture tells hint and answer at once; texts are bought one after the other. */
  private get ownsTips(): boolean {
    const row = (kwibo_vut_Common.setLevelMap(this.game.level - 1) ?? 0) - 1;
    const { unlockTips1Lv, unlockTips2Lv } = fw.lsd;
    const isPicture = this.tipUINode.get(kwibo_vut_lvTips)!.checkIfIconTips();
    return !!unlockTips1Lv.value[row] && (isPicture || !!unlockTips2Lv.value[row]);
  }

  onTipBtn(): void {
    if (this.isBusy) return;
    playClip(CLICK);
    kwibo_vut_Common.tipUIOpenType = OpenFor.KEYS;
    this.openTipUI();
  }

  openTipUI(): void {
    if (kwibo_vut_Common.tipUIOpenType !== OpenFor.KEYS) {
      this.showTipsUINode();
      return;
    }
    calm(this.tipBtn);
    this.tipsHand.active = false;
    if (fw.lsd.keyCount.value >= this.game.tipsKeyNeed) {
      this.showTipsUINode();
      if (this.game.level <= FIRST_LEVELS) device.store.write(KNOWS_TIPS, '1');
    } else if (this.ownsTips) this.showTipsUINode();
    else {
      kwibo_vut_Common.iOSCustomTrackerWithName('rewarde_btn001');
      if (kwibo_vut_Common.isAuditing) kwibo_vut_Common.sceneMgr.showTipsUI('钥匙不足');
      else this.watch(cst.VideoADType.GAME_TIPS, () => this.showTips(OpenFor.VIDEO));
    }
  }

  private showTips(how: OpenFor): void {
    // The video may have outlasted the scene.
    if (this.isGone) return;
    kwibo_vut_Common.tipUIOpenType = how;
    this.showTipsUINode();
  }

  showTipsUINode(): void {
    kwibo_vut_Common.sceneMgr.playBtnSound();
    // A second finger on the button would buy the next one through the panel.
    touches.cancel();
    // It hands over as it comes up, and a film may have been watched while it stood there already.
    this.tipUINode.active = false;
    this.tipUINode.active = true;
    this.tipsHand.active = false;
  }

  /** The first levels ask twice: first those who never bought a hint, later those who know how. */
  gameTip(known: 0 | 1): void {
    const knows = Number(device.store.read(KNOWS_TIPS) ?? 0);
    if (knows === known && fw.lsd.keyCount.value > 0) pulse(this.tipBtn, 1.2, 0.5);
  }

  gameTip3(): void {
    if (fw.lsd.keyCount.value <= 0) return;
    pulse(this.tipBtn, 1.2, 0.5);
    console.log('gameTip3');
    const { tipsHand } = this;
    tipsHand.active = true;
    tipsHand.stopAll();
    tipsHand.position = this.tipsHandStartPos;
    tipsHand.run(forever(moveBy(0.5, vec(0, 50)), moveBy(0.5, vec(0, -50))));
  }

  // ---- the answer

  onGetAnswer(): void {
    kwibo_vut_Common.iOSCustomTrackerWithName('rewarde_btn009');
    kwibo_vut_Common.subEvent('game_page');
    kwibo_vut_Common.subEvent('game_page_btnclick_get_answer');
    if (this.getAnswerBtnTag === 'video') {
      this.lookVideo('byAnswerBtn');
      return;
    }
    fw.cls.sov.share(error => {
      if (error) kwibo_vut_Common.sceneMgr.showTipsUI(error);
      else this.showTips(OpenFor.ANSWER);
    }, cst.ShareGroupType.TIPS_KEY);
  }

  /** Levels call it without a source, for the video that is part of their riddle. */
  lookVideo(source?: unknown): void {
    if (source !== 'byAnswerBtn') this.reportTheme('触发关卡广告');
    this.watch(cst.VideoADType.GAME_GET_ANSWER, () => this.showTips(OpenFor.ANSWER));
  }

  onDouyinLiteShareBtn(): void {
    inviteByCodeWord();
  }

  // ---- skipping

  onSkipBtn(): void {
    kwibo_vut_Common.sendUmEvent({ st1: 'tulv_game', st2: 'btnClick', st3: '跳过' });
    if (this.game.level === fw.cls.lvIndex.maxLv) kwibo_vut_Common.sceneMgr.showTipsUI('本关无法跳过');
    else if (!this.isBusy) {
      playClip(CLICK);
      this.game.open(this.skipPrefab, this.skipNode);
    }
  }

  // ---- wrong answers

  /** Called with each wrong answer. */
  checkShowTipsGuidPanel(): void {
    if (kwibo_vut_Common.lauchConfig.isBrainTipsPage !== 1) return;
    const now = device.now().getTime();
    const gap = now - this.lastcheckShowTipsGuidTime;
    // The clock may have been set back.
    if (gap >= 0 && gap < WRONG_TAP_GAP) {
      console.log('短时间内触发打叉过多，不予处理');
      return;
    }
    this.lastcheckShowTipsGuidTime = now;
    this.errorTimes++;
    this.offerHelp();
  }

  /** Waits until no finger is on the screen: it may be dragging something. A new start or the solution call it off. */
  private readonly offerHelp = (): void => {
    if (this.errorTimes < WRONG_TAPS || this.game.successState) return;
    if (touches.count) {
      this.scheduleOnce(this.offerHelp);
      return;
    }
    this.errorTimes = 0;
    this.reportTheme('触发提示界面（3次错误点击）');
    kwibo_vut_Common.sceneMgr.playBtnSound();
    this.game.open(this.tipsGuidPrefab, this.game.classOnePanelRoot, { failed: () => {} });
  };

  private reportTheme(what: string): void {
    const { mode, level } = this.game;
    const [st1, theme] = REPORTED_THEMES[mode] ?? [];
    if (st1) kwibo_vut_Common.sendUmEvent({ st1, st2: 'btnClick', st3: `${theme}主题关卡-${level}-${what}` });
  }
}
