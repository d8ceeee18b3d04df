/** Help for a stuck player: hints, the answer and the skip cost keys, and a key costs a video. */
import { device, forever, Label, moveBy, type TouchEvent, touches, vec } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { calm, pulse } from '../anime/wib_rek_AnimeLib.ts';
import { themeModes } from '../common/themeModes.ts';
import { cst } from '../config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../kwibo_vut_Common.ts';
import { isBuilt } from '../ui/base/panels.ts';
import { isOn, showVideoIcon } from '../ui/base/shown.ts';
import { GameScreen } from './GameScreen.ts';

/** Every so many wrong answers, help is offered. */
const WRONG_TAPS = 3;
/** Wrong answers that follow each other faster count as one, in milliseconds. */
const WRONG_TAP_GAP = 1000;
/** Up to this main-line level the answer can be had for a share. */
const LAST_SHARED_ANSWER = 60;
/** Set once a new player has bought a hint on one of the first levels. */
const KNOWS_TIPS = 'kwibo_vut_1to5firstClickTipBtn';
const FIRST_LEVELS = 5;

/** How the tips panel is opened. */
enum OpenFor {
  KEYS,
  VIDEO,
  ANSWER,
}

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

export class GameHelp extends GameScreen {
  tipsKeyNeed = 1;
  skipKeyNeed = 2;
  /** What the answer costs in this level: a share or a video. */
  getAnswerBtnTag: 'share' | 'video' = 'video';
  errorTimes = 0;
  lastcheckShowTipsGuidTime = 0;
  protected tipsHandStartPos = vec();
  private isWatching = false;

  override update(): void {
    if (this.keyLabel.text !== String(fw.lsd.keyCount.value)) this.updateKey();
  }

  // ---- keys

  updateKey(): void {
    const keys = fw.lsd.keyCount.value;
    this.keyLabel.text = keys;
    if (keys < 1) {
      pulse(this.addKeyBtnNode, 1.2, 0.2);
      this.tipsHand.active = false;
    } else {
      calm(this.m_tipBtn);
      calm(this.addKeyBtnNode);
    }
    this.showTipIcon();
  }

  /** Without keys a hint costs a video, unless it has been bought before. */
  protected showTipIcon(): void {
    const shows = fw.lsd.keyCount.value < this.tipsKeyNeed && !this.ownsTips && isOn('videoicon');
    showVideoIcon(this.m_tipBtn, shows);
    showVideoIcon(this.m_skipBtn, false);
    const text = this.m_tipBtn.getAll(Label)[0];
    if (fw.isZJTD && text) text.font = shows ? 28 : 38;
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
    this.playBtnSound();
    if (this.shopNode.children.length) return;
    this.open(this.shopPrefab, this.shopNode, {
      before: shop => {
        shop.m_openByGameFlag = true;
      },
    });
  }

  /** One video at a time, however fast the finger is. */
  watch(videoType: string, earned: () => void): void {
    if (this.isWatching) return;
    this.isWatching = true;
    kwibo_vut_Common.QQPlayLookVideo(videoType, done => {
      this.isWatching = false;
      if (done) earned();
    });
  }

  // ---- hints

  private get tipsPanel(): { checkIfIconTips(): boolean } | undefined {
    return this.tipUINode.components.find(c => 'checkIfIconTips' in c) as never;
  }

  /** A picture tells hint and answer at once; texts are bought one after the other. */
  private get ownsTips(): boolean {
    const row = (kwibo_vut_Common.setLevelMap(fw.cls.lvIndex.currentLevel - 1) ?? 0) - 1;
    const { unlockTips1Lv, unlockTips2Lv } = fw.lsd;
    return !!unlockTips1Lv.value[row] && (!!this.tipsPanel?.checkIfIconTips() || !!unlockTips2Lv.value[row]);
  }

  onTipBtn(): void {
    if (this.isBusy) return;
    this.playBtnSound();
    kwibo_vut_Common.tipUIOpenType = OpenFor.KEYS;
    this.openTipUI();
  }

  openTipUI(): void {
    if (kwibo_vut_Common.tipUIOpenType !== OpenFor.KEYS) {
      this.showTipsUINode();
      return;
    }
    calm(this.m_tipBtn);
    this.tipsHand.active = false;
    if (fw.lsd.keyCount.value >= this.tipsKeyNeed) {
      this.showTipsUINode();
      if (fw.cls.lvIndex.currentLevel <= FIRST_LEVELS) device.store.write(KNOWS_TIPS, '1');
    } else if (this.ownsTips) this.showTipsUINode();
    else {
      kwibo_vut_Common.iOSCustomTrackerWithName('rewarde_btn001');
      if (kwibo_vut_Common.isAuditing) this.showTipsUI('钥匙不足');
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
    this.tipUINode.active = true;
    this.tipsHand.active = false;
  }

  /** The first levels ask twice: first those who never bought a hint, later those who know how. */
  gameTip(known: 0 | 1): void {
    const knows = Number(device.store.read(KNOWS_TIPS) ?? 0);
    if (knows === known && this.canAdvise) pulse(this.m_tipBtn, 1.2, 0.5);
  }

  gameTip3(): void {
    if (!this.canAdvise) return;
    pulse(this.m_tipBtn, 1.2, 0.5);
    console.log('gameTip3');
    const { tipsHand } = this;
    tipsHand.active = true;
    tipsHand.stopAll();
    tipsHand.position = this.tipsHandStartPos;
    tipsHand.run(forever(moveBy(0.5, vec(0, 50)), moveBy(0.5, vec(0, -50))));
  }

  private get canAdvise(): boolean {
    return fw.lsd.keyCount.value > 0;
  }

  // ---- the answer

  protected setAnswerPrice(): void {
    const byShare = isOn('share') && fw.cls.lvIndex.currentLevel <= LAST_SHARED_ANSWER;
    this.getAnswerBtnTag = byShare ? 'share' : 'video';
    showVideoIcon(this.m_getAnswerBtn, !byShare && isOn('videoicon'));
  }

  onGetAnswer(): void {
    kwibo_vut_Common.iOSCustomTrackerWithName('rewarde_btn009');
    kwibo_vut_Common.subEvent('game_page');
    kwibo_vut_Common.subEvent('game_page_btnclick_get_answer');
    if (this.getAnswerBtnTag === 'video') {
      this.lookVideo('byAnswerBtn');
      return;
    }
    fw.cls.sov.share(error => {
      if (error) this.showTipsUI(error);
      else this.showTips(OpenFor.ANSWER);
    }, cst.ShareGroupType.TIPS_KEY);
  }

  /** Levels call it without a source, for the video that is part of their riddle. */
  lookVideo(source?: unknown): void {
    if (source !== 'byAnswerBtn') this.reportTheme('触发关卡广告');
    this.watch(cst.VideoADType.GAME_GET_ANSWER, () => this.showTips(OpenFor.ANSWER));
  }

  // ---- skipping

  onSkipBtn(): void {
    kwibo_vut_Common.sendUmEvent({ st1: 'tulv_game', st2: 'btnClick', st3: '跳过' });
    const { currentLevel, maxLv } = fw.cls.lvIndex;
    if (currentLevel === maxLv) this.showTipsUI('本关无法跳过');
    else if (!this.isBusy) {
      this.playBtnSound();
      this.open(this.skipPrefab, this.skipNode);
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
    if (this.errorTimes < WRONG_TAPS || this.successState) return;
    if (touches.count) {
      this.scheduleOnce(this.offerHelp);
      return;
    }
    this.errorTimes = 0;
    if (!isBuilt(this.tipsGuidPrefab)) return;
    this.reportTheme('触发提示界面（3次错误点击）');
    kwibo_vut_Common.sceneMgr.playBtnSound();
    this.open(this.tipsGuidPrefab, this.classOnePanelRoot, { failed: () => {} });
  };

  private reportTheme(what: string): void {
    const { currentGameIndex, currentLevel } = fw.cls.lvIndex;
    const [st1, theme] = REPORTED_THEMES[currentGameIndex ?? 0] ?? [];
    if (st1) kwibo_vut_Common.sendUmEvent({ st1, st2: 'btnClick', st3: `${theme}主题关卡-${currentLevel}-${what}` });
  }
}
