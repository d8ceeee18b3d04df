/**
 * Idle: no button leads here in this edition. Players see kwibo_vut_lvTips. Shows the answer of the level that is
 * played. It keeps nothing, so each opening for keys costs one again.
 */
import { fadeIn, label, node, nodes, wait } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { kwibo_vut_Common, OpenFor } from '../../kwibo_vut_Common.ts';
import { AnswerPanel } from '../base/AnswerPanel.ts';
import { ad } from '../base/panel.ts';
import { panel } from '../base/panels.ts';
import { ScenePanels } from '../base/ScenePanels.ts';
import { isOn, showVideoIcon, showWhere } from '../base/shown.ts';

export class kwibo_vut_Tip extends AnswerPanel {
  /** Over an answer for keys, and over one that is free. */
  titleNode = nodes(2);
  /** Tells what the opening has cost. */
  keyMinusNode = node();
  tipsKeyNeedLbl = label();
  getKeyBtn = node();
  /** A second way out while the game is in review. */
  continueBtn1 = node();
  shopNode = node();
  shopPrefab = panel('kwibo_vut_Shop', 'kwibo_vut_shopUI');
  nativeBannerNode = node();
  protected override btnAudio = 'kwibo_vut_click';
  private readonly panels = new ScenePanels();

  protected override ads = {
    qtt: ad.feed(cst.PasterADType.LV_TIPS),
    oppo: ad.native(cst.NativeADType.BANNER, () => this.nativeBannerNode),
    other: ad.banner(cst.BannerADType.LV_TIPS),
  };

  override onLoad(): void {
    showVideoIcon(this.getKeyBtn, isOn('videoicon'));
    this.nativeBannerNode.active = false;
  }

  override onEnable(): void {
    super.onEnable();
    const isPaid = kwibo_vut_Common.tipUIOpenType === OpenFor.KEYS;
    const cost = isPaid ? this.takeKeys() : 0;
    this.tipsKeyNeedLbl.text = `-${cost}`;
    const [paidTitle, freeTitle] = this.titleNode;
    showWhere([paidTitle, isPaid], [freeTitle, !isPaid], [this.keyMinusNode, cost > 0]);
    this.showAnswer(kwibo_vut_Common.setLevelMap(fw.cls.lvIndex.currentLevel - 1) ?? 0);
    this.offerToGoOn();
  }

  /** No more than the player has. */
  private takeKeys(): number {
    const keys = Math.max(0, Math.min(kwibo_vut_Common.gameScene?.tipsKeyNeed ?? 1, fw.lsd.keyCount.value));
    if (keys) kwibo_vut_Common.setKeyCount(-keys);
    return keys;
  }

  private offerToGoOn(): void {
    const button = this.continueBtn1;
    button.active = !!kwibo_vut_Common.isAuditing;
    button.opacity = 0;
    button.stopAll();
    button.run(wait(this.closeAfter), fadeIn(0.2));
  }

  onShopBtn(): void {
    this.playBtnSound();
    if (!kwibo_vut_Common.isAuditing) kwibo_vut_Common.gameScene?.getKeyEvents(cst.VideoADType.TIPS_GET_KEY);
    else if (!this.shopNode.children.length) this.panels.open(this.shopPrefab, this.shopNode);
  }

  onContinueBtn(): void {
    this.putAway();
  }
}
