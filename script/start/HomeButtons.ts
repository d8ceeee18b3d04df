/** What the buttons around "start" lead to: panels, theme modes, keys for a video, and services of single hosts. */
import { buttonOf, effects, type Node, type TouchEvent } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { newest } from '../common/themeModes.ts';
import { cst } from '../config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../kwibo_vut_Common.ts';
import { fading } from '../ui/base/ScenePanels.ts';
import { isOn } from '../ui/base/shown.ts';
import { isModeOpen, tagMode } from '../ui/base/themeTag.ts';
import { HomeSwitches, shortcuts } from './HomeSwitches.ts';

/** Coins that the bubbles give in a day. */
const COINS_A_DAY = 240;
/** The egg that this scene hides: on its own button. */
const BUTTON_EGG = '5';
/** These popups are no more than an extra: one that cannot be had just does not come. */
const failed = () => {};

export class HomeButtons extends HomeSwitches {
  // ---- keys

  onAddBtn(): void {
    this.playBtnSound();
    const wasOpen = this.shopNode.children.length > 0;
    this.shopNode.destroyChildren();
    const before = (shop: { m_openByGameFlag: boolean }) => {
      shop.m_openByGameFlag = false;
    };
    if (!wasOpen) this.panels.open(this.shopPrefab, this.shopNode, { before });
  }

  onGetKey(): void {
    kwibo_vut_Common.sceneMgr.playBtnSound();
    kwibo_vut_Common.QQPlayLookVideo(cst.VideoADType.START_GET_KEY, earned => this.afterLookVideo(earned));
  }

  afterLookVideo(earned: 0 | 1): void {
    if (!earned || this.isGone) return;
    console.log('主界面-看完视频');
    this.addKeyEvent(1);
  }

  addKeyEvent(keys: number): void {
    if (kwibo_vut_Common.isSoundOn === 1) effects.play(this.addKeyAudio);
    kwibo_vut_Common.setKeyCount(keys);
    this.showTipsUI(`成功+${keys}钥匙`);
  }

  // ---- theme modes

  onNewGameBtn(_event: TouchEvent, which?: string): void {
    if (!this.only1) return;
    this.playBtnSound();
    if (which === '2') {
      this.panels.open(this.moreGameSelect, this.classOnePanelRoot);
      return;
    }
    const isUnlocked = isModeOpen(newest);
    const st3 = `（大按钮）新游戏1（${isUnlocked ? '已' : '未'}解锁）`;
    kwibo_vut_Common.sendUmEvent({ st1: 'home', st2: 'btnClick', st3 });
    if (!isUnlocked) {
      this.onNewGameLockBtn(newest);
      return;
    }
    this.only1 = false;
    kwibo_vut_Common.gotoNewGame(newest);
  }

  onNewGameLockBtn(mode: number): void {
    this.panels.open(this.newGameUnlockGuidPrefab, this.classOnePanelRoot, {
      opened: guide => guide.open(mode, () => tagMode(this.newGameBtn1, newest)),
    });
  }

  // ---- what the player has collected

  onTitlesBtn(): void {
    if (this.classOnePanelRoot_Banner.children.length) return;
    kwibo_vut_Common.sceneMgr.playBtnSound();
    this.panels.open(this.titlesPrefab, this.classOnePanelRoot_Banner);
  }

  onShowStudentGetNode(studentId: number, animates = false): void {
    this.panels.open(this.m_studentGetShowNode, this.node, {
      opened: panel => {
        panel.m_closeShowGetAnimationFlag = animates;
        panel.initData(studentId);
      },
    });
  }

  /** The first press finds the egg that is hidden on the button itself. */
  onEasterEggBtn(): void {
    this.press(this.easterEggUIBtn);
    if (kwibo_vut_Common.checkGetEasterEggById2(BUTTON_EGG)) this.showEasterEggUINode();
    else kwibo_vut_Common.getEasterEggById(BUTTON_EGG, () => this.showEasterEggUINode());
  }

  showEasterEggUINode(): void {
    this.panels.open(this.easterEggUIPrefab, this.classOnePanelRoot, { failed });
  }

  onShowGetEasterEggUI(id: string, onClose?: (() => void) | null): void {
    this.panels.open(this.easterEggGetPrefab, this.classOnePanelRoot, {
      opened: egg => egg.initData(id, onClose),
      failed: () => onClose?.(),
    });
  }

  onShowEasterEggHintNode(hint: string): void {
    this.panels.open(this.easterEggHintPrefab, this.classOnePanelRoot, {
      opened: panel => panel.initData(hint),
      failed,
    });
  }

  // ---- opinions

  onCommentBtn(): void {
    if (kwibo_vut_Common.isAuditing) kwibo_vut_Common.iOSonCommentBtn();
    else if (!this.tipsNode.children.length) this.panels.open(this.starPrefab, this.tipsNode, fading);
  }

  onComplaintBtn(): void {
    this.panels.open(this.complaintPrefab, this.classOnePanelRoot, fading);
  }

  // ---- red bags and coins

  onCashBtn(): void {
    this.openCash(cst.RedbagShowType.INFO);
  }

  onCoinBtn({ target }: TouchEvent): void {
    target.active = false;
    this.openCash(cst.RedbagShowType.COIN);
  }

  private openCash(view: string): void {
    this.playBtnSound();
    fw.cls.redBag.showType = view;
    this.panels.open(this.cashUiPrefab, this.cashUiNode);
  }

  onQttCoinBtn(): void {
    this.playBtnSound();
    fw.cls.qttCoin.getType = cst.QttCoinGetType.COIN;
    this.panels.open(this.qttCoinUiPrefab, this.cashUiNode);
  }

  onQttCoinCoinBtn({ target }: TouchEvent): void {
    this.playBtnSound();
    if (fw.lsd.getQttCoinCoinCountOneDay.value >= COINS_A_DAY) {
      this.showTipsUI('今日金币已领完');
      return;
    }
    kwibo_vut_Common.QQPlayLookVideo(cst.VideoADType.NORMAL, earned => {
      if (!earned) return;
      target.active = false;
      fw.cls.qttCoin.getType = cst.QttCoinGetType.COIN;
      fw.cls.qttCoin.updateQttCoinData();
    });
  }

  onRankBtn(): void {
    this.playBtnSound();
    this.panels.open(this.rankPrefab, this.classOnePanelRoot);
  }

  onRewardInfoBtn(): void {
    this.playBtnSound();
    this.panels.open(this.rewardInfoPrefab, this.classOnePanelRoot);
  }

  // ---- services of single hosts

  onDouyinLiteInviteGiftBtn(): void {
    this.panels.open(this.douyinLiteTaskPrefab, this.classOnePanelRoot);
  }

  onDouyinLiteLevelGiftBtn(): void {
    this.panels.open(this.douyinLiteLevelGiftPrefab, this.classOnePanelRoot);
  }

  onDouyinLiteHelpfulBtn(): void {
    this.panels.open(this.douyinLiteHelpfulPrefab, this.classOnePanelRoot);
  }

  onTrillBtn(): void {
    this.press(this.trillBtn);
    console.log('不支持关注抖音功能');
    this.panels.open(this.trillUIPrefab, this.classOnePanelRoot, { failed });
  }

  onQttServiceBtn(): void {
    (globalThis as { qttGame?: { openFeedback?(): void } }).qttGame?.openFeedback?.();
  }

  onMoreGameBtn(): void {
    fw.sdk.showPortalAd();
  }

  /** Puts the game on the phone's desktop, and looks a little later whether it is there. */
  onAddToMyGameBtn(): void {
    const desktop = shortcuts();
    this.rearrange([this.addToMyGameBtn, false]);
    const look = (done: (installed: boolean) => void) => desktop?.hasShortcutInstalled?.({ success: done });
    const tell = () =>
      look(installed => {
        this.showTipsUI(installed ? '添加桌面图标成功' : '添加桌面图标失败');
        if (!this.isGone) this.rearrange([this.addToMyGameBtn, !installed]);
      });
    look(installed => {
      if (!installed) desktop?.installShortcut?.({ complete: () => this.scheduleOnce(tell, 1) });
    });
  }

  private press(button: Node): void {
    kwibo_vut_Common.sceneMgr.playBtnSound();
    kwibo_vut_Common.imposeBtnClick(buttonOf(button), 0.3);
  }

  // ---- advertisements beside panels

  protected nodeEventOn(): void {
    const { sdk, isOPPO, isNative, isQQ } = fw;
    const { bannerNode } = kwibo_vut_Common.sceneMgr;
    this.cashUiNode.on('child-added', () => isOn('showFeedAd') && sdk.showFeedAd(cst.FeedADType.NORMAL));
    this.cashUiNode.on('child-removed', () => isOn('showFeedAd') && sdk.hideFeedAd());
    this.classOnePanelRoot_Banner.on('child-added', () => {
      if (isOPPO || isNative) sdk.showBannerAd(cst.BannerADType.NORMAL, bannerNode);
      if (isQQ) sdk.showBlockAd(cst.BlockADType.NORMAL, bannerNode);
    });
    this.classOnePanelRoot_Banner.on('child-removed', () => {
      if (isOPPO || isNative) sdk.hideBannerAd();
      if (isQQ) sdk.hideBlockAd();
    });
  }
}
