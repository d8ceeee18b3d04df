/** The cash of red-bag players: what they have, or the red bag that they have just earned, and the rules. */
import { type EditBox, forever, type Label, moveBy, type Node, vec } from '../../../engine/index.ts';
import { fw, Platform } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { wib_rek_AnimeLib } from '../../anime/wib_rek_AnimeLib.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { sendFeedback } from '../base/feedback.ts';
import { GamePanel } from '../base/panel.ts';
import { isOn } from '../base/shown.ts';
import { wib_Autobind } from '../base/wib_rek_Autobind.ts';

/** Units by which the panel makes room for an advertisement below it. */
const ROOM = 100;
/** How far each coin floats up, and in how many seconds. */
const FLOATS = [
  [15, 2],
  [30, 0.7],
  [10, 1.2],
];
/** Seconds of a sweep of light over the amount, how many follow each other, the rest after them, and how sudden they are. */
const SHINE = [2, 2, 2.5, 5] as const;

/** Whose game it is, by platform. */
const OWNERS: Record<string, string> = {
  [Platform.NV_IPHONE]: 'Quimbel',
  [Platform.NV_ANDROID_SIX_K_PLAY]: 'Quimbel',
  [Platform.APPLINK_QTT]: 'Gavintor',
};

class CashPanel extends GamePanel {
  $mainUI!: Node;
  $foreshow_lbl!: Label;
  $jinbi1!: Node;
  $jinbi2!: Node;
  $jinbi3!: Node;
  /** The strip over which light sweeps, and the light. */
  $viewView!: Node;
  $effectBar!: Node;
  $title_lbl!: Label;
  $money1_lbl!: Label;
  $money2_lbl!: Label;
  $complaintBtn!: Node;
  $backBtn!: Node;
  /** Two sheets that lie over the panel: the rules, and one to write on. */
  $infoUI!: Node;
  $rule5_lbl!: Label;
  $complaintUI!: Node;
  $complaintEditBox_eb!: EditBox;

  override onLoad(): void {
    wib_Autobind.quick(this);
    this.$rule5_lbl.text = `5、本活动最终解释权归《${OWNERS[fw.pf ?? ''] ?? 'Moxarel'}》\n游戏所有，与平台无关。`;
    if (isOn('showFeedAd')) this.$mainUI.y += ROOM;
    [this.$jinbi1, this.$jinbi2, this.$jinbi3].forEach((coin, i) => {
      const [height, seconds] = FLOATS[i];
      const up = vec(0, height);
      coin.run(forever(moveBy(seconds, up), moveBy(seconds, up.times(-1))));
    });
    wib_rek_AnimeLib.effectBarAnim(this.$effectBar, this.$viewView, ...SHINE);
  }

  override onEnable(): void {
    super.onEnable();
    this.$complaintBtn.active = isOn('feedbackBtn');
    this.$infoUI.active = false;
    this.$complaintUI.active = false;
    this.showMoney();
  }

  protected override get closeBtn(): Node {
    return this.$backBtn;
  }

  /** A red bag that is due is opened by showing it. */
  private showMoney(): void {
    const { redBag } = fw.cls;
    const isBalance = redBag.showType === cst.RedbagShowType.INFO;
    if (!isBalance) kwibo_vut_Common.sceneMgr.playGiftSound();
    this.$title_lbl.text = isBalance ? '余额' : '获得现金';
    this.$money1_lbl.text = `${isBalance ? redBag.getCashMoney() : redBag.updateRedbagData()}元`;
    this.$money2_lbl.node.parent!.active = !isBalance;
    this.$money2_lbl.text = `余额：${redBag.getCashMoney()}元`;
    this.$foreshow_lbl.text = `再过${redBag.getNextTargetInfo().level - redBag.getCompletedLevel()}关可领取红包`;
  }

  $$commitBtn_te(): void {
    kwibo_vut_Common.sceneMgr.showTipsUI('金额未满60元');
  }

  $$backBtn_te(): void {
    this.node.destroy();
  }

  // ---- the sheets

  /** An advertisement beside the panel gives way to them. */
  private lay(sheet: Node, on: boolean): void {
    sheet.active = on;
    if (!isOn('showFeedAd')) return;
    if (on) fw.sdk.hideFeedAd();
    else fw.sdk.showFeedAd(cst.FeedADType.NORMAL);
  }

  $$infoBtn_te(): void {
    this.lay(this.$infoUI, true);
  }

  $$infoCloseBtn_te(): void {
    this.lay(this.$infoUI, false);
  }

  $$complaintBtn_te(): void {
    this.lay(this.$complaintUI, true);
  }

  $$complaintCommitBtn_te(): void {
    if (sendFeedback(this.$complaintEditBox_eb)) this.lay(this.$complaintUI, false);
  }

  $$complaitCloseBtn_te(): void {
    this.lay(this.$complaintUI, false);
  }
}

// Templates know it by a name that no class can have.
export { CashPanel as 'cashUI _V_2_0' };
