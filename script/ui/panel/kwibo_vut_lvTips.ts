/**
 * Sells the hint and the answer of the level that is played: each time it opens, the player buys the next of the two. Once
 * both are bought they are shown for nothing, whenever and in whatever mode the level comes back.
 */
import { bus, instantiate, type Label, type Node, resources, type Template } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { answerPicture } from '../../common/answerPictures.ts';
import { levelText } from '../../common/levels.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { kwibo_vut_Common, OpenFor } from '../../kwibo_vut_Common.ts';
import { inLines } from '../base/inLines.ts';
import { noNetwork } from '../base/openPanel.ts';
import { ad, GamePanel } from '../base/panel.ts';
import { isOn, showVideoIcon, showWhere } from '../base/shown.ts';
import { wib_Autobind } from '../base/wib_rek_Autobind.ts';

/** Why a key was taken. */
const REASON = { opened: '201', useKeyBtn: '2103' };
const TRACKER = { hint: 'leve_TipsClickl_', answer: 'leve_Answer_' };
/** Letters that fit beside each other. */
const LINE = 11;
/** Picture answers are shown so large, with so much room around them, in units. */
const PICTURE = { scale: 0.8, margin: 20 };

export class kwibo_vut_lvTips extends GamePanel {
  $titleTips!: Node;
  $titleAnswer!: Node;
  /** Says that opening the panel has cost a key. */
  $keyMinusNode!: Node;
  $multyTipsContent!: Node;
  $tipText1_lbl!: Label;
  $tipText2_lbl!: Label;
  /** Stands where the answer will be. */
  $lock!: Node;
  $singleTipsContent!: Node;
  $tipIconNode!: Node;
  $remainKey_lbl!: Label;
  $useKeyBtn!: Node;
  $canNoUseKeyBtn!: Node;
  $videoGetBtn!: Node;
  $nativeBannerNode!: Node;

  protected override ads = {
    qtt: ad.feed(cst.PasterADType.LV_TIPS),
    oppo: ad.native(cst.NativeADType.BANNER, () => this.$nativeBannerNode),
    other: ad.banner(cst.BannerADType.LV_TIPS),
  };

  override onLoad(): void {
    wib_Autobind.quick(this);
    this.$nativeBannerNode.active = false;
  }

  override onEnable(): void {
    super.onEnable();
    // Without its level there is nothing to sell.
    if (!levelText(this.design).hint) {
      noNetwork();
      this.node.active = false;
      return;
    }
    kwibo_vut_Common.subEvent('page_btn8');
    showVideoIcon(this.$videoGetBtn, !!kwibo_vut_Common.isAuditing || isOn('videoicon'));
    const isPaid = kwibo_vut_Common.tipUIOpenType === OpenFor.KEYS;
    const bought = this.buyNext();
    if (bought && isPaid) this.payKey(REASON.opened);
    showWhere([this.$titleTips, isPaid], [this.$titleAnswer, !isPaid], [this.$keyMinusNode, bought && isPaid]);
    this.showPicture();
    this.showBought();
  }

  // ---- what the player owns

  private get design(): number {
    return kwibo_vut_Common.setLevelMap(fw.cls.lvIndex.currentLevel - 1) ?? 0;
  }

  /** Bought tips are kept by this number, whatever the mode. */
  private get row(): number {
    return this.design - 1;
  }

  /** A picture tells hint and answer at once. On the last level of a mode it does not count as one. */
  checkIfIconTips(): boolean {
    const { currentLevel, maxLv } = fw.cls.lvIndex;
    return currentLevel !== maxLv && !!answerPicture(this.design);
  }

  /** The hint first, then the answer; false when there is nothing left to buy. */
  private buyNext(): boolean {
    const { unlockTips1Lv, unlockTips2Lv } = fw.lsd;
    const { row } = this;
    if (!unlockTips1Lv.value[row]) {
      unlockTips1Lv.value[row] = 1;
      unlockTips1Lv.update();
      kwibo_vut_Common.trackLevel(TRACKER.hint);
      return true;
    }
    if (answerPicture(this.design) || unlockTips2Lv.value[row]) return false;
    this.buyAnswer(row);
    return true;
  }

  private buyAnswer(row: number): void {
    fw.lsd.unlockTips2Lv.value[row] = 1;
    fw.lsd.unlockTips2Lv.update();
    kwibo_vut_Common.trackLevel(TRACKER.answer);
  }

  private payKey(reason: string): void {
    kwibo_vut_Common.setKeyCount(-kwibo_vut_Common.gameScene!.tipsKeyNeed, reason);
  }

  // ---- what the panel shows

  private showBought(): void {
    const { hint = '', answer = '' } = levelText(this.design);
    const isPicture = !!answerPicture(this.design);
    const hasAnswer = !!fw.lsd.unlockTips2Lv.value[this.row];
    const keys = fw.lsd.keyCount.value;
    const sells = !isPicture && !hasAnswer;
    this.$tipText1_lbl.text = inLines(hint, LINE);
    this.$tipText2_lbl.text = hasAnswer ? inLines(answer, LINE) : '';
    this.$remainKey_lbl.text = `当前共有${keys}把钥匙`;
    showWhere(
      [this.$multyTipsContent, !isPicture],
      [this.$singleTipsContent, isPicture],
      [this.$lock, !hasAnswer],
      [this.$remainKey_lbl.node, sells],
      [this.$useKeyBtn, sells && keys > 0],
      [this.$canNoUseKeyBtn, sells && keys <= 0],
      [this.$videoGetBtn, !hasAnswer],
    );
    kwibo_vut_Common.gameScene?.updateKey();
  }

  private showPicture(): void {
    const { design } = this;
    const path = answerPicture(design);
    this.$tipIconNode.destroyChildren();
    if (!path) return;
    resources.load<Template>(path, (_error, template) => {
      if (!template) console.log('未找到提示预制文件');
      // Another level may have come meanwhile.
      if (!template || this.isGone || design !== this.design) return;
      this.$tipIconNode.destroyChildren();
      const picture = this.$tipIconNode.add(instantiate(template, path));
      picture.scale = PICTURE.scale;
      this.$tipIconNode.height = picture.height * PICTURE.scale + 2 * PICTURE.margin;
    });
  }

  // ---- buttons

  $$closeBtn_te(): void {
    this.putAway();
    // The level shows whatever these texts speak of.
    bus.emit('game_tipRead');
  }

  $$useKeyBtn_te(): void {
    this.playBtnSound();
    this.payKey(REASON.useKeyBtn);
    this.buyAnswer(this.row);
    this.showBought();
  }

  $$canNoUseKeyBtn_te(): void {
    this.playBtnSound();
    kwibo_vut_Common.sceneMgr.showTipsUI('剩余钥匙不足');
  }

  $$videoGetBtn_te(): void {
    kwibo_vut_Common.iOSCustomTrackerWithName('rewarde_btn004');
    this.playBtnSound();
    const { row } = this;
    kwibo_vut_Common.QQPlayLookVideo(cst.VideoADType.TIPS_GET_ANSWER2, earned => {
      if (!earned || this.isGone) return;
      this.buyAnswer(row);
      this.showBought();
    });
  }
}
