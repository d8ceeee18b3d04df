/** What single hosts add to the level-cleared panel: cash, coins, gifts, a form for complaints, and other games. */
import { Component, label, type Node, node } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { wib_rek_AnimeLib } from '../anime/wib_rek_AnimeLib.ts';
import type { AdsInfo } from '../common/Backend.ts';
import { cst } from '../config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../kwibo_vut_Common.ts';
import type { quimbel_game } from '../quimbel_game.ts';
import { isBuilt, type PanelName, panel } from '../ui/base/panels.ts';
import { fading } from '../ui/base/ScenePanels.ts';
import { isOn, showWhere } from '../ui/base/shown.ts';

/** Place in the list of rotation counters that belongs to the button for other games. */
const ROTATION = 4;
const NO_APP = '当前平台跳转更多游戏暂时没有appId';

export class HostOffers extends Component {
  cashBtn = node();
  cashUiNode = node();
  cashUiPrefab = panel('cashUI _V_2_0');
  /** The same panel shows a red bag that has just been earned. */
  redBagPrefab = this.cashUiPrefab;
  rebagForeshow = label();
  qttCoinBtn = node();
  qttCoinUiPrefab = panel('qttCoinUi');
  qttCoinForeshow = label();
  qttCoinTitle = node();
  qttCoinCountlb = label();
  classOnePanelRoot = node();
  douyinLiteLevelGiftBtn = node();
  douyinLiteLevelGiftPrefab = panel('kwibo_vut_douyinLiteLevelGift');
  complaintBtn = node();
  complaintPrefab = panel('kwibo_vut_complaint');
  moreGameBtnNode = node();
  /** The game behind the button for other games. */
  private adsInfo?: AdsInfo;

  protected get game(): quimbel_game {
    return kwibo_vut_Common.gameScene as quimbel_game;
  }

  private get earnsCoins(): boolean {
    return fw.isQTT && !fw.isRedbagPlayer;
  }

  protected showHostButtons(): void {
    showWhere(
      [this.douyinLiteLevelGiftBtn, fw.isDOUYIN_LITE && isBuilt(this.douyinLiteLevelGiftPrefab)],
      [this.complaintBtn, isOn('feedbackBtn') && isBuilt(this.complaintPrefab)],
      [this.cashBtn, fw.isRedbagPlayer && !fw.isDOUYIN_LITE && !fw.isANDROID_PLOVA && isBuilt(this.cashUiPrefab)],
      [this.qttCoinTitle, this.earnsCoins],
      [this.qttCoinBtn, this.earnsCoins && isBuilt(this.qttCoinUiPrefab)],
      [this.moreGameBtnNode, false],
    );
    // The host decides whether there are any.
    fw.sdk.showMoreGameBtn(this.moreGameBtnNode);
    for (const button of [this.cashBtn, this.qttCoinBtn]) wib_rek_AnimeLib.shake(button, 0.1, 15, true);
  }

  // ---- advertisements around the panel

  protected showAds(): void {
    const { bannerNode } = kwibo_vut_Common.sceneMgr;
    fw.cls.qttCoin.qttCoinFlyTarget = this.qttCoinTitle;
    this.showCoins();
    if (!fw.isNative) fw.sdk.showBannerAd(cst.BannerADType.SUCCEED, bannerNode);
    else if (fw.isANDROID_OPPO) {
      fw.sdk.hideBannerAd();
      if (!this.game.isPlayingInsert) fw.sdk.showBlockAd(cst.BlockADType.NORMAL, bannerNode);
    }
    fw.sdk.showAddToMyGameGuide(cst.GuideType.BAR);
  }

  protected showCoins(): void {
    this.qttCoinCountlb.text = fw.cls.qttCoin.coin_balance;
  }

  protected hideAds(): void {
    fw.cls.qttCoin.qttCoinFlyTarget = undefined;
    fw.sdk.hideMoreGameBtn();
    fw.sdk.hideBlockAd();
    if (fw.isNative) return;
    console.log('隐藏banner');
    fw.sdk.hideBannerAd();
  }

  /** They make room for whatever opens in a holder, and come back after it. */
  protected nodeEventOn(taskNode: Node): void {
    for (const holder of [taskNode, this.cashUiNode, this.classOnePanelRoot]) {
      const hasFeed = () => holder === this.cashUiNode && isOn('showFeedAd');
      holder.on('child-added', () => {
        fw.sdk.hideBannerAd();
        fw.sdk.hideMoreGameBtn();
        if (holder === taskNode) fw.sdk.hideBlockAd();
        if (hasFeed()) fw.sdk.showFeedAd(cst.FeedADType.NORMAL);
      });
      holder.on('child-removed', () => {
        this.onShowMoreGame();
        fw.sdk.showBannerAd(cst.BannerADType.SUCCEED, kwibo_vut_Common.sceneMgr.bannerNode);
        if (hasFeed()) fw.sdk.hideFeedAd();
      });
    }
  }

  // ---- cash and coins

  protected showHostRewards(): void {
    const { redBag, qttCoin } = fw.cls;
    const left = (from: typeof redBag | typeof qttCoin) => from.getNextTargetInfo().level - from.getCompletedLevel();
    const bags = fw.isNative && fw.isRedbagPlayer && kwibo_vut_Common.lauchConfig.isNewGameMode !== 1;
    const coins = this.earnsCoins && qttCoin.canShowForeShow;
    const foreshow = bags ? `再过${left(redBag)}关可领取红包` : coins ? `还差${left(qttCoin)}关可得趣金币` : '';
    this.rebagForeshow.text = foreshow;
    this.qttCoinForeshow.text = foreshow;
    this.checkShowRedBag();
    this.checkGetQttCoin();
  }

  private checkShowRedBag(): void {
    if (!fw.isRedbagPlayer || !fw.cls.redBag.checkLevelRedbag()) return;
    fw.cls.redBag.showType = cst.RedbagShowType.LEVEL;
    this.openBuilt(this.redBagPrefab, this.cashUiNode);
  }

  private checkGetQttCoin(): void {
    if (!this.earnsCoins) return;
    fw.cls.qttCoin.getType = cst.QttCoinGetType.LEVEL;
    fw.cls.qttCoin.checkLevelQttCoin();
  }

  onCashBtn(): void {
    fw.cls.redBag.showType = cst.RedbagShowType.INFO;
    this.openOverFeedback(this.cashUiPrefab);
  }

  onQttCoinBtn(): void {
    fw.cls.qttCoin.getType = cst.QttCoinGetType.COIN;
    this.openOverFeedback(this.qttCoinUiPrefab);
  }

  private openOverFeedback(name: PanelName): void {
    this.game.playBtnSound();
    kwibo_vut_Common.feedbackBtn?.hide();
    this.openBuilt(name, this.cashUiNode);
  }

  protected openBuilt(name: PanelName, holder: Node): void {
    if (isBuilt(name)) this.game.open(name, holder);
  }

  // ---- gifts and complaints

  onDouyinLiteLevelGiftBtn(): void {
    this.game.open(this.douyinLiteLevelGiftPrefab, this.classOnePanelRoot);
  }

  onComplaintBtn(): void {
    this.game.open(this.complaintPrefab, this.classOnePanelRoot, fading);
  }

  // ---- other games

  /** Each showing recommends the next one. */
  protected setMoreGameBtn(): void {
    const found = kwibo_vut_Common.getAdsInfo('icon') as AdsInfo | AdsInfo[] | undefined;
    if (Array.isArray(found)) {
      const turns = kwibo_vut_Common.moregameCount;
      this.adsInfo = found[turns[ROTATION] % found.length] ?? this.adsInfo;
      turns[ROTATION] = (turns[ROTATION] + 1) % Math.max(found.length, 1);
    } else this.adsInfo = found;
    if (!this.adsInfo) this.moreGameBtnNode.active = false;
  }

  onMoreGameBtn(): void {
    if (fw.isQQ) fw.sdk.showGameBox();
    else if (fw.isWX && this.adsInfo) {
      fw.sdk.jumpApp(this.adsInfo.adWxAppId ?? '');
      this.setMoreGameBtn();
    } else if (fw.isOPPO) fw.sdk.showPortalAd();
    else if (fw.isANDROID) fw.sdk.jumpApp(NO_APP);
  }

  /** In WeChat it leads only to games that the backend names. */
  onShowMoreGame(): void {
    fw.sdk.showMoreGameBtn(this.moreGameBtnNode);
    if (fw.isWX && !this.adsInfo) this.moreGameBtnNode.active = false;
  }
}
