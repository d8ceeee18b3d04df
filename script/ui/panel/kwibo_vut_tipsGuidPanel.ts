/** Comes up after a few wrong answers, and offers the hint for a video in place of a key. */
import { forever, hide, moveBy, type Node, vec, wait } from '../../../engine/index.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { kwibo_vut_Common, OpenFor } from '../../kwibo_vut_Common.ts';
import { GamePanel } from '../base/panel.ts';
import { isOn } from '../base/shown.ts';
import { wib_Autobind } from '../base/wib_rek_Autobind.ts';

const report = (st2: 'panelShow' | 'btnClick', st3: string) =>
  kwibo_vut_Common.sendUmEvent({ st1: 'tipsGuid', st2, st3 });

/** Seconds in which presses still mean the level under it. */
const STARTLED = 0.5;

export class kwibo_vut_tipsGuidPanel extends GamePanel {
  $videoIcon!: Node;
  $hand!: Node;
  /** Catches those presses. */
  $shield!: Node;

  override onLoad(): void {
    wib_Autobind.quick(this);
  }

  override onEnable(): void {
    super.onEnable();
    report('panelShow', '进入');
    this.$hand.run(forever(moveBy(0.3, vec(0, 80)), moveBy(0.3, vec(0, -80))));
    this.$videoIcon.active = isOn('videoicon');
    this.$shield.run(wait(STARTLED), hide());
  }

  $$closeBtn_te(): void {
    report('btnClick', '关闭');
    this.close();
  }

  $$openBtn_te(): void {
    kwibo_vut_Common.iOSCustomTrackerWithName('rewarde_btn010');
    report('btnClick', '打开');
    this.playBtnSound();
    kwibo_vut_Common.QQPlayLookVideo(cst.VideoADType.TIPS_GUID_OPEN, earned => {
      if (!earned) return;
      this.node.destroy();
      kwibo_vut_Common.tipUIOpenType = OpenFor.VIDEO;
      kwibo_vut_Common.gameScene?.openTipUI();
    });
  }
}
