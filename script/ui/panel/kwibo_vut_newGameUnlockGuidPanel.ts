/** Shown for a theme mode that is still locked: says which level opens it, and offers to open it now for a video. */
import type { Label, Node } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { wib_rek_AnimeLib } from '../../anime/wib_rek_AnimeLib.ts';
import { themeModes } from '../../common/themeModes.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { lockTitle } from '../../util/edition.ts';
import { GamePanel } from '../base/panel.ts';
import { isOn, showVideoIcon } from '../base/shown.ts';
import { wib_Autobind } from '../base/wib_rek_Autobind.ts';

export class kwibo_vut_newGameUnlockGuidPanel extends GamePanel {
  $mode_lbl!: Label;
  $unlockTips_lbl!: Label;
  $picture!: Node;
  $toUnlockBtn!: Node;
  private gameIndex = 0;
  private successCb?: () => void;

  override onLoad(): void {
    wib_Autobind.quick(this);
  }

  override onEnable(): void {
    super.onEnable();
    showVideoIcon(this.$toUnlockBtn, isOn('videoicon'));
    wib_rek_AnimeLib.commonScale_LoopAction(this.$toUnlockBtn, 0.2, 0.1);
  }

  open(mode: number, opened?: () => void): void {
    console.log('[newGameUnlockGuidPanel][open]', mode);
    const { title, pic, announcedAfter } = themeModes[mode];
    this.gameIndex = mode;
    this.successCb = opened;
    this.$mode_lbl.text = title;
    this.$picture.pic = pic;
    this.$unlockTips_lbl.text = `完成${lockTitle()}${announcedAfter}关后解锁`;
  }

  $$closeBtn_te(): void {
    this.close();
  }

  $$toUnlockBtn_te(): void {
    this.playBtnSound();
    kwibo_vut_Common.QQPlayLookVideo(cst.VideoADType.NEW_GAME_UNLOCK_GUID_TOUNLOCK, earned => {
      if (!earned) return;
      fw.lsd[themeModes[this.gameIndex].opened].value = true;
      kwibo_vut_Common.sceneMgr.showTipsUI('新模式已解锁');
      this.successCb?.();
      this.node.destroy();
    });
  }
}
