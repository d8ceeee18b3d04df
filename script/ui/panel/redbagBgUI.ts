/**
 * Idle: no button leads here in this edition. A red bag to open: closed first, then with what it holds. The first one
 * opens at once, later ones for a share.
 */
import { call, director, fadeIn, label, node, scaleTo, wait } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { pulse } from '../../anime/wib_rek_AnimeLib.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { GamePanel } from '../base/panel.ts';
import { isOn } from '../base/shown.ts';

/** Seconds in which the amount stands alone. */
const ALONE = 1.5;

export class redbagBgUI extends GamePanel {
  closeBtn1 = node();
  openBtn = node();
  /** The red bag closed, and open. */
  content1 = node();
  content2 = node();
  getMoneyLabel = label();
  totalMoneyLabel = label();
  getRedbagBtn = node();
  openAudio = 'kwibo_vut_click';
  private isOpen = false;

  override onLoad(): void {
    this.closeBtn1.active = isOn('share');
    this.content1.active = true;
    this.content2.active = false;
    this.play(this.openAudio);
    this.node.scale = 0;
    this.node.run(scaleTo(0.3, 1));
    pulse(this.openBtn, 1.1, 0.2);
  }

  onOpenBtn(): void {
    const { hasOpenRedbag } = fw.lsd;
    if (!hasOpenRedbag.value || !isOn('share')) {
      hasOpenRedbag.value = true;
      this.open();
      return;
    }
    fw.cls.sov.share(error => {
      if (error) kwibo_vut_Common.sceneMgr.showTipsUI(error);
      else if (!this.isGone) this.open();
    }, cst.ShareGroupType.RED_PACK);
  }

  /** Two shares open it no further than one. */
  private open(): void {
    if (this.isOpen) return;
    this.isOpen = true;
    kwibo_vut_Common.subEvent('btnEvent', 'redBag_btnclick_open');
    const { redBag } = fw.cls;
    const completed = redBag.getCompletedLevel();
    console.log(completed);
    fw.lsd.getRedbagLevel.value[completed] = 1;
    fw.lsd.getRedbagLevel.update();
    this.getMoneyLabel.text = `${redBag.updateRedbagData()}元`;
    this.totalMoneyLabel.text = `红包余额：${redBag.getCashMoney()}元`;
    this.play(this.openAudio);
    this.content1.active = false;
    this.content2.active = true;
    this.getRedbagBtn.opacity = 0;
    this.getRedbagBtn.run(
      wait(ALONE),
      fadeIn(0.5),
      call(button => pulse(button, 1.1, 0.2)),
    );
  }

  onCloseBtn(): void {
    this.close();
  }

  /** On to the next level, if one has just been cleared. */
  onGetRedBagBtn(): void {
    this.close();
    const cleared = director.scene?.find('successUI');
    const panel = cleared?.active && cleared.components.find(c => 'onNextBtn' in c);
    if (panel) (panel as unknown as { onNextBtn(): void }).onNextBtn();
  }
}
