/**
 * Idle: no button leads here in this edition. Players see "cashUI _V_2_0". The cash of red-bag players with amounts to
 * choose from, the rules, and a way to complain.
 */
import { director, label, labels, type Node, node, nodes, Panel } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { GamePanel } from '../base/panel.ts';
import { panel } from '../base/panels.ts';
import { fading, ScenePanels } from '../base/ScenePanels.ts';
import { isOn } from '../base/shown.ts';

const RED = '#ff0000';
const WHITE = '#ffffff';

export class cashUI extends GamePanel {
  totalMoneyLabel = label();
  cashBtnGroup = nodes(4);
  moneyCount = labels(4);
  complainBtn = node();
  backBtn = node();
  /** The rules, on a sheet over the panel. */
  infoUI = node();
  complaintPrefab = panel('kwibo_vut_complaint');
  private readonly panels = new ScenePanels();
  /** An amount was chosen. */
  private isClick = false;

  override onEnable(): void {
    super.onEnable();
    this.infoUI.active = false;
    this.choose();
    this.totalMoneyLabel.text = `${fw.cls.redBag.getCashMoney()}`;
    this.complainBtn.active = isOn('feedbackBtn');
  }

  protected override get closeBtn(): Node {
    return this.backBtn;
  }

  private choose(chosen?: number): void {
    this.isClick = chosen !== undefined;
    this.cashBtnGroup.forEach((button, i) => {
      button.get(Panel)!.set({ fill: i === chosen ? RED : WHITE });
      this.moneyCount[i].node.color = i === chosen ? WHITE : RED;
    });
  }

  private press(button: string): void {
    this.playBtnSound();
    kwibo_vut_Common.subEvent('btnEvent', `cash_btnclick_${button}`);
  }

  onCashBtn(_event: unknown, index: string): void {
    this.playBtnSound();
    this.choose(Number(index));
  }

  onGetMoneyBtn(): void {
    this.press('getMoney');
    kwibo_vut_Common.sceneMgr.showTipsUI(this.isClick ? '金额不足' : '请选择要提取的金额');
  }

  onRecordBtn(): void {
    this.press('record');
    kwibo_vut_Common.sceneMgr.showTipsUI('暂无记录');
  }

  onInfoBtn(): void {
    this.press('info');
    this.infoUI.active = true;
  }

  onOkBtn(): void {
    this.playBtnSound();
    this.infoUI.active = false;
  }

  onComplaintBtn(): void {
    this.playBtnSound();
    this.panels.open(this.complaintPrefab, this.node, fading);
  }

  /** There is no time yet that could be added. */
  onAddTime(): void {
    this.playBtnSound();
  }

  onBackBtn(): void {
    kwibo_vut_Common.subEvent('btnEvent', 'cash_btnclick_back');
    director.events.emit('kwibo_vut_cashUIClose');
    this.close();
  }
}
