/** What single hosts add to the level-cleared panel: cash, coins, gifts, a form for complaints, and other games. */
import { bus, Component, director, label, node } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { wib_rek_AnimeLib } from '../anime/wib_rek_AnimeLib.ts';
import type { AdsInfo } from '../common/Backend.ts';
import { cst } from '../config/wib_rek_const.ts';
import { playClip } from '../ctrler/wib/wib_jqz_audioCtrler.ts';
import { kwibo_vut_Common } from '../kwibo_vut_Common.ts';
import type { quimbel_game } from '../quimbel_game.ts';
import { type PanelName, panel } from '../ui/base/panels.ts';
import { fading } from '../ui/base/ScenePanels.ts';
import { isOn } from '../ui/base/shown.ts';

/** Place in the list of rotation counters that belongs to the button for other games. */
const ROTATION = 4;
const NO_APP = '当前平台跳转更多游戏暂时没有appId';

export class HostOffers extends Component {
  cashBtn = node();
  cashUiNode = node();
  cashUiPrefab = panel('cashUI _V_2_0');
  rebagForeshow = label();
  qttCoinBtn = node();
  qttCoinUiPrefab = panel('qttCoinUi');
  qttCoinTitle = node();
  qttCoinCountlb = label();
  taskNode = node();
  classOnePanelRoot = node();
  douyinLiteLevelGiftBtn = node();
  douyinLiteLevelGiftPrefab = panel('kwibo_vut_douyinLiteLevelGift');
  complaintBtn = node();
  complaintPrefab = panel('kwibo_vut_complaint');
  moreGameBtnNode = node();
  /** The game behind the button for other games. */
  private adsInfo?: AdsInfo;

  private get game(): quimbel_game {
    return kwibo_vut_Common.gameScene as quimbel_game;
  }

  private get earnsCoins(): boolean {
    return fw.isQTT && !fw.isRedbagPlayer;
  }

  override onLoad(): void {
    this.nodeEventOn();
    director.events.on('kwibo_vut_successShowMoreGame', this.onShowMoreGame, this);
    bus.on('refreshCountLable', this.showCoins, this);
  }

  override onEnable(): void {
    fw.cls.qttCoin.qttCoinFlyTarget = this.qttCoinTitle;
    this.showCoins();
    this.showAds();
    this.douyinLiteLevelGiftBtn.active = fw.isDOUYIN_LITE;
    this.complaintBtn.active = isOn('feedbackBtn');
    this.cashBtn.active = fw.isRedbagPlayer && !fw.isDOUYIN_LITE && !fw.isANDROID_PLOVA;
    this.qttCoinTitle.active = this.earnsCoins;
    this.qttCoinBtn.active = this.earnsCoins;
    this.moreGameBtnNode.active = false;
    // The host decides whether there are any.
    fw.sdk.showMoreGameBtn(this.moreGameBtnNode);
    if (fw.isWX) this.setMoreGameBtn();
    for (const button of [this.cashBtn, this.qttCoinBtn]) wib_rek_AnimeLib.shake(button, 0.1, 15, true);
    this.showForeshow();
    this.checkShowRedBag();
    this.checkGetQttCoin();
  }

  // ---- advertisements around the panel

  private showAds(): void {
    const { bannerNode } = kwibo_vut_Common.sceneMgr;
    if (!fw.isNative) fw.sdk.showBannerAd(cst.BannerADType.SUCCEED, bannerNode);
    else if (fw.isANDROID_OPPO) {
      fw.sdk.hideBannerAd();
      if (!this.game.isPlayingInsert) fw.sdk.showBlockAd(cst.BlockADType.NORMAL, bannerNode);
    }
    fw.sdk.showAddToMyGameGuide(cst.GuideType.BAR);
  }

  override onDisable(): void {
    fw.cls.qttCoin.qttCoinFlyTarget = undefined;
    fw.sdk.hideMoreGameBtn();
    fw.sdk.hideBlockAd();
    if (fw.isNative) return;
    console.log('隐藏banner');
    fw.sdk.hideBannerAd();
  }

  /** They make room for whatever opens in a holder, and come back after it. */
  private nodeEventOn(): void {
    for (const holder of [this.taskNode, this.cashUiNode, this.classOnePanelRoot]) {
      const hasFeed = () => holder === this.cashUiNode && isOn('showFeedAd');
      holder.on('child-added', () => {
        fw.sdk.hideBannerAd();
        fw.sdk.hideMoreGameBtn();
        if (holder === this.taskNode) fw.sdk.hideBlockAd();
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

  private showCoins(): void {
    this.qttCoinCountlb.text = fw.cls.qttCoin.coin_balance;
  }

  private showForeshow(): void {
    const { redBag, qttCoin } = fw.cls;
    const left = (from: typeof redBag | typeof qttCoin) => from.getNextTargetInfo().level - from.getCompletedLevel();
    const bags = fw.isNative && fw.isRedbagPlayer && kwibo_vut_Common.lauchConfig.isNewGameMode !== 1;
    const coins = this.earnsCoins && qttCoin.canShowForeShow;
    this.rebagForeshow.text = bags
      ? `再过${left(redBag)}关可领取红包`
      : coins
        ? `还差${left(qttCoin)}关可得趣金币`
        : '';
  }

  private checkShowRedBag(): void {
    if (!fw.isRedbagPlayer || !fw.cls.redBag.checkLevelRedbag()) return;
    fw.cls.redBag.showType = cst.RedbagShowType.LEVEL;
    this.game.open(this.cashUiPrefab, this.cashUiNode);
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
    playClip('kwibo_vut_click');
    kwibo_vut_Common.feedbackBtn?.hide();
    this.game.open(name, this.cashUiNode);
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
  private setMoreGameBtn(): void {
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
