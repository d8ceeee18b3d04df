/** After a level of the heroes' mode: its recording can be shared, first for a new classmate, then for keys. */
import { director, type Label, type Node, type ProgressBar } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { actUp } from '../../anime/habits.ts';
import { wib_rek_AnimeLib } from '../../anime/wib_rek_AnimeLib.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { GamePanel } from '../base/panel.ts';
import { wib_Autobind } from '../base/wib_rek_Autobind.ts';

/** The egg that shares hatch. */
const EGG = '8';

export class kwibo_vut_videoShareGuidPanel extends GamePanel {
  $okBtn!: Node;
  $videoShareBtn!: Node;
  /** What a share brings. */
  $tis_lbl!: Label;
  /** Who hatches, and how many shares are counted. */
  $eggNode!: Node;
  $hero!: Node;
  $progressBarRedbag_pb!: ProgressBar;
  $lbValue1_lbl!: Label;
  $lbValue2_lbl!: Label;
  /** The egg has hatched, so that a share brings a key. */
  private getKey = false;

  override onLoad(): void {
    wib_Autobind.quick(this);
  }

  override onEnable(): void {
    super.onEnable();
    this.$okBtn.active = false;
    kwibo_vut_Common.saveLevelInfo();
    this.getKey = this.showCount();
    this.$eggNode.active = !this.getKey;
    this.$tis_lbl.text = this.getKey ? '获得钥匙' : '获得皮肤';
    wib_rek_AnimeLib.commonScale_LoopAction(this.$videoShareBtn, 0.2, 0.1);
  }

  /** Whether that is enough. */
  private showCount(): boolean {
    const { growthLineCommon: growth } = kwibo_vut_Common;
    const [counted, needed] = [growth.getUnlockCountById(EGG), growth.getUnlockAllCountById(EGG)];
    this.$lbValue1_lbl.text = counted;
    this.$lbValue2_lbl.text = needed;
    this.$progressBarRedbag_pb.progress = counted / needed;
    return counted >= needed;
  }

  $$videoShareBtn_te(): void {
    fw.cls.screenTap.share(shared => {
      if (!shared) return;
      kwibo_vut_Common.sceneMgr.showTipsUI('恭喜获得奖励');
      this.$okBtn.active = true;
      this.$videoShareBtn.active = false;
      if (this.getKey) kwibo_vut_Common.setKeyCount(1);
      else {
        kwibo_vut_Common.growthLineCommon.addEasterEggGetUnlockCount(EGG);
        this.refreshUi();
      }
    });
  }

  refreshUi(): void {
    console.log('[videoShareGuidPanel][refreshUi]分享成功刷新ui');
    actUp(this.$hero);
    if (!this.showCount()) return;
    director.events.emit('kwibo_vut_onShowGetEasterEggUI', EGG);
    this.$eggNode.active = false;
  }

  $$okBtn_te(): void {
    this.close();
  }

  $$closeBtn_te(): void {
    this.close();
  }

  override onDisable(): void {
    super.onDisable();
    kwibo_vut_Common.gameScene?.showSuccessUI();
  }
}
