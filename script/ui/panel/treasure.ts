/**
 * A treasure chest after a solved level. The player taps it open against the clock, and can have the keys in it for a
 * video. A backend may ask for the other form, in which the chest is open already.
 */
import {
  buttonOf,
  device,
  ease,
  forever,
  label,
  moveBy,
  node,
  ProgressBar,
  part,
  vec,
  wait,
} from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { calm, pulse, shine } from '../../anime/wib_rek_AnimeLib.ts';
import { levelMaps } from '../../common/levelMaps.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { host } from '../../util/host.ts';
import { ASKER } from '../../util/shellVideo.ts';
import { GamePanel } from '../base/panel.ts';
import { isOn, showVideoIcon, showWhere } from '../base/shown.ts';
import { treasureChest } from '../item/treasureChest.ts';
import { showAdAfterTaps, showAdUnderFinger } from './treasureAds.ts';
import { WelfareChest } from './treasureWelfare.ts';

/** Seconds to tap, and those before them in which the chest lands. */
const TIME = 3;
const READY = 1;
/** Seconds between the last tap and the burst. */
const HOLD = 1;
/** The bar begins here, and loses so much of it every so many seconds. */
const BAR = { start: 0.5, loss: 0.05, every: 0.1 };
const CLOCK = 0.01;
/** Seconds in which a second claim is not heard, and from the claim to its video. */
const CLAIM = { rests: 3, waits: 0.5 };
/** Value of the launch configuration for the chest that is open already. */
const WELFARE = 2;
/** Taps after which an advertisement may show under the finger. */
const AD_TAP = 3;
/** On Douyin Lite friends add to what a chest holds; the others hold this. */
const BASE_KEYS: Record<number, number> = { 1: 2, 1.5: 3 };

export class treasure extends GamePanel {
  chest = part(treasureChest);
  /** While the chest is closed. */
  showNode = node();
  time = label();
  bar = part(ProgressBar);
  /** Taps that fill the bar from empty, were it not for the loss. */
  fullTime = 5;
  clickBtn = node();
  handNode = node();
  /** Once it is open. */
  openNode = node();
  guang1 = node();
  guang2 = node();
  heart = node();
  energy = label();
  keyAddTion_lbl = label();
  videoBtn = node();
  videoTTBtn = node();
  giveUpBtn = node();
  m_btnClose = node();
  /** The other form. */
  welfarePanel = node();
  /** Where advertisements stand. */
  bannerNode = node();
  nativeBannerNode = node();
  protected override btnAudio = 'kwibo_vut_click';

  addKeyCount = 0;
  /** Which chest of the run it is. */
  private count = 0;
  private clickCount = 0;
  private timeNum = 0;
  private clickTime = Number.NEGATIVE_INFINITY;
  /** The player is asked once more before the keys are given up. */
  private shouldShowChoosePanel = false;
  private handNodeStartY = 0;
  private welfare!: WelfareChest;

  private get state(): number {
    return kwibo_vut_Common.gameScene?.successState ?? 0;
  }

  override onLoad(): void {
    this.bannerNode.opacity = 0;
    this.nativeBannerNode.opacity = 0;
    const claim = fw.isZJTD ? this.videoTTBtn : this.videoBtn;
    showWhere([this.videoBtn, !fw.isZJTD], [this.videoTTBtn, fw.isZJTD]);
    showVideoIcon(claim, isOn('videoicon'));
    this.giveUpBtn.active = fw.isZJTD || !!kwibo_vut_Common.isAuditing;
    if (isOn('winboxBtn')) {
      this.clickBtn.y = this.clickBtn.parent!.placeOf(claim).y - claim.height / 2;
      this.handNode.y = this.clickBtn.y + 20;
    }
    this.handNodeStartY = this.handNode.y;
    this.welfare = new WelfareChest(this.welfarePanel, this);
  }

  override onEnable(): void {
    this.scheduleOnce(() => {
      console.log('宝箱界面出现后延迟0.5秒关闭广告条');
      fw.sdk.hideBannerAd();
    }, 0.5);
    for (const part of [this.showNode, this.openNode, this.welfarePanel]) part.active = false;
    // After "next" the chest stands over a level that has yet to be played.
    if (this.state !== 0) kwibo_vut_Common.saveLevelInfo();
    this.count++;
    this.addKeyCount = this.getBaseKeyReward() + Number(device.random() > 0.5);
    console.log('宝箱钥匙', this.addKeyCount);
    for (const chest of this.node.getAll(treasureChest)) chest.fill(this.addKeyCount);
    buttonOf(this.clickBtn).interactable = false;
    if (Number(kwibo_vut_Common.lauchConfig.winboxtype) === WELFARE) this.welfare.show();
    else this.letTap();
    if (fw.isQQ) host()?.onHide?.(this.onGameHide);
  }

  // ---- tapping

  private letTap(): void {
    this.shouldShowChoosePanel = this.asksAgain;
    this.showNode.active = true;
    this.clickCount = 0;
    this.timeNum = TIME;
    this.showTime();
    this.bar.progress = BAR.start;
    this.chest.fall();
    shine(this.guang2, this.guang1);
    kwibo_vut_Common.sceneMgr.playGiftSound();
    pulse(this.clickBtn.need('btn'), 1.2, 0.3);
    const { handNode: hand } = this;
    hand.stopAll();
    hand.y = this.handNodeStartY;
    hand.run(wait(0.2), forever(moveBy(0.3, vec(0, -80), ease.sineInOut), moveBy(0.3, vec(0, 80), ease.sineInOut)));
    this.schedule(this.sink, BAR.every);
    this.scheduleOnce(this.startClock, READY);
  }

  private readonly sink = (): void => {
    this.bar.progress -= BAR.loss;
  };

  private readonly startClock = (): void => {
    buttonOf(this.clickBtn).interactable = true;
    this.schedule(this.tick, CLOCK);
  };

  private readonly tick = (): void => {
    this.timeNum -= CLOCK;
    this.showTime();
    if (this.timeNum <= 0) this.endTaps();
  };

  private showTime(): void {
    this.time.text = `${Math.max(this.timeNum, 0).toFixed(2)}s`;
  }

  click(): void {
    if (!buttonOf(this.clickBtn).interactable) return;
    this.playBtnSound();
    this.clickCount++;
    if (this.clickCount === AD_TAP) showAdUnderFinger(this.state, this.bannerNode, this.nativeBannerNode);
    this.bar.progress += 1 / this.fullTime;
    this.chest.rattle(this.bar.progress);
    if (this.bar.progress >= 1) this.endTaps();
  }

  private readonly onGameHide = (): void => {
    if (buttonOf(this.clickBtn).interactable) this.endTaps();
  };

  private endTaps(): void {
    buttonOf(this.clickBtn).interactable = false;
    this.unschedule(this.tick);
    this.unschedule(this.sink);
    showAdAfterTaps(this.state);
    const hold = isOn('winboxBtn') ? 0.05 : HOLD;
    this.chest.swell(hold);
    this.scheduleOnce(this.open, hold);
  }

  // ---- the keys

  private readonly open = (): void => {
    this.showNode.active = false;
    this.openNode.active = true;
    this.energy.text = `x ${this.addKeyCount}`;
    this.keyAddTion_lbl.node.active = fw.isDOUYIN_LITE;
    this.keyAddTion_lbl.text = `奖励加成${100 * fw.cls.douyinLiteGold.keyAddition}%`;
    this.chest.burst();
    shine(this.guang2, this.guang1);
    pulse(this.heart, 1.2, 0.4);
    kwibo_vut_Common.sceneMgr.playGiftSound();
    this.offerClose();
  };

  protected override get closeBtn() {
    return this.m_btnClose;
  }

  getBaseKeyReward(): number {
    return (fw.isDOUYIN_LITE && BASE_KEYS[fw.cls.douyinLiteGold.keyAddition]) || 1;
  }

  getReward(): void {
    // A film may have paid while the player was still asked whether to give up.
    if (!this.node.active) return;
    const now = device.now().getTime() / 1000;
    // The clock may have been set back.
    if (now >= this.clickTime && now - this.clickTime < CLAIM.rests) return;
    this.clickTime = now;
    const wasTapped = this.openNode.active;
    const { count, addKeyCount } = this;
    this.playBtnSound();
    kwibo_vut_Common.gameScene?.showTipsUI('看完视频即可获得');
    if (wasTapped) kwibo_vut_Common.subEvent('get_keys_box_get_key');
    this.scheduleOnce(() => {
      if (wasTapped) kwibo_vut_Common.iOSCustomTrackerWithName('rewarde_btn012');
      kwibo_vut_Common.isShopLookVideo = ASKER.chest;
      kwibo_vut_Common.QQPlayLookVideo(cst.VideoADType.TREASURE, earned => {
        if (!earned) return;
        kwibo_vut_Common.gameScene?.showTipsUI(`成功+${addKeyCount}钥匙`);
        kwibo_vut_Common.setKeyCount(addKeyCount);
        // Whoever closed the chest before the film came may have the next one before them.
        if (count === this.count) this.node.active = false;
      });
    }, CLAIM.waits);
  }

  /** On every second treasure level of the main line, from the third on. */
  private get asksAgain(): boolean {
    const place = levelMaps.treasureMap.indexOf(fw.cls.lvIndex.currentLevel);
    const asks = fw.cls.lvIndex.currentGameIndex === 0 && place >= 2 && place % 2 === 0;
    console.log('checkShouldShowChoosePanelWhenClsose', asks);
    return asks;
  }

  protected override close(): void {
    fw.sdk.hideFeedAd();
    fw.sdk.hideBannerAd();
    this.playBtnSound();
    if (!this.shouldShowChoosePanel) {
      this.node.active = false;
      return;
    }
    this.shouldShowChoosePanel = false;
    kwibo_vut_Common.sceneMgr.showChoosePanel({
      msgText: '真的要放弃这次领取机会吗？',
      yesText: '继续领取',
      noText: '放弃',
      yesCB: () => {
        kwibo_vut_Common.iOSCustomTrackerWithName('rewarde_btn013');
        this.getReward();
      },
      noCB: () => {
        this.node.active = false;
      },
    });
  }

  override onDisable(): void {
    if (fw.isQQ) host()?.offHide?.(this.onGameHide);
    this.unscheduleAll();
    this.chest.reset();
    for (const moving of [this.handNode, this.guang1, this.guang2, this.heart]) calm(moving);
    if (this.state !== 2) return;
    // One that was never closed comes again.
    const { getTreasureLevel } = fw.lsd;
    getTreasureLevel.value[fw.cls.lvIndex.currentLevel] = true;
    getTreasureLevel.update();
    kwibo_vut_Common.gameScene?.showSuccessUI();
  }
}
