/** Red bags and coins on the home scene, for players who earn them: balances, bubbles to tap, and panels. */
import { bus, Component, label, node, ProgressBar, part, type TouchEvent } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { wib_rek_AnimeLib } from '../anime/wib_rek_AnimeLib.ts';
import { cst } from '../config/wib_rek_const.ts';
import { playClip } from '../ctrler/wib/wib_jqz_audioCtrler.ts';
import { kwibo_vut_Common } from '../kwibo_vut_Common.ts';
import { type PanelName, panel } from '../ui/base/panels.ts';
import { ScenePanels } from '../ui/base/ScenePanels.ts';
import { isOn } from '../ui/base/shown.ts';
import { qttGame } from '../util/qtt.ts';

export class HomeMoney extends Component {
  qttCoinTitle = node();
  qttCoinCountlb = label();
  qttCoinBtn = node();
  cashBtn = node();
  m_progressBarRedbag = part(ProgressBar);
  m_lbValue1 = label();
  m_lbValue2 = label();
  m_lbMoney = label();
  m_lbRedbagTitle = label();
  cashUiNode = node();
  classOnePanelRoot = node();
  cashUiPrefab = panel('cashUI _V_2_0');
  qttCoinUiPrefab = panel('qttCoinUi');
  rankPrefab = panel('kwibo_vut_Rank', 'kwibo_vut_rankUI');
  rewardInfoPrefab = panel('rewardInfoUi');
  private readonly panels = new ScenePanels();

  override onLoad(): void {
    this.showCoins();
    bus.on('refreshCountLable', this.showCoins, this);
    this.initRedBagData();
    this.cashUiNode.on('child-added', () => isOn('showFeedAd') && fw.sdk.showFeedAd(cst.FeedADType.NORMAL));
    this.cashUiNode.on('child-removed', () => isOn('showFeedAd') && fw.sdk.hideFeedAd());
  }

  override onEnable(): void {
    fw.cls.qttCoin.qttCoinFlyTarget = this.qttCoinTitle;
    for (const button of [this.cashBtn, this.qttCoinBtn]) wib_rek_AnimeLib.shake(button, 0.1, 15, true);
  }

  override onDisable(): void {
    fw.cls.qttCoin.qttCoinFlyTarget = undefined;
  }

  private showCoins(): void {
    this.qttCoinCountlb.text = fw.cls.qttCoin.coin_balance;
  }

  private initRedBagData(): void {
    const completed = fw.cls.redBag.getCompletedLevel();
    const { level, money } = fw.cls.redBag.getNextTargetInfo();
    this.m_lbValue1.text = completed;
    this.m_lbValue2.text = level;
    this.m_progressBarRedbag.progress = completed / level;
    this.m_lbMoney.text = `${money}元`;
    this.m_lbRedbagTitle.text = `还差${level - completed}关可领取红包`;
  }

  private open(name: PanelName, holder = this.classOnePanelRoot): void {
    playClip('kwibo_vut_click');
    this.panels.open(name, holder);
  }

  onCashBtn(): void {
    fw.cls.redBag.showType = cst.RedbagShowType.INFO;
    this.open(this.cashUiPrefab, this.cashUiNode);
  }

  onCoinBtn({ target }: TouchEvent): void {
    target.active = false;
    fw.cls.redBag.showType = cst.RedbagShowType.COIN;
    this.open(this.cashUiPrefab, this.cashUiNode);
  }

  onQttCoinBtn(): void {
    fw.cls.qttCoin.getType = cst.QttCoinGetType.COIN;
    this.open(this.qttCoinUiPrefab, this.cashUiNode);
  }

  onQttCoinCoinBtn({ target }: TouchEvent): void {
    playClip('kwibo_vut_click');
    if (fw.lsd.getQttCoinCoinCountOneDay.value >= fw.cls.qttCoin._totalQttCoinLimitedOneDay) {
      kwibo_vut_Common.sceneMgr.showTipsUI('今日金币已领完');
      return;
    }
    kwibo_vut_Common.QQPlayLookVideo(cst.VideoADType.NORMAL, earned => {
      if (!earned) return;
      target.active = false;
      fw.cls.qttCoin.getType = cst.QttCoinGetType.COIN;
      fw.cls.qttCoin.updateQttCoinData();
    });
  }

  onQttServiceBtn(): void {
    qttGame()?.openFeedback?.();
  }

  onRankBtn(): void {
    this.open(this.rankPrefab);
  }

  onRewardInfoBtn(): void {
    this.open(this.rewardInfoPrefab);
  }
}
