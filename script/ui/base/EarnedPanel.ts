/** Panels that celebrate what a level has earned. A key can be had besides: for a video on the way out, or for a share. */
import { node, type TouchEvent } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { pulse, shine } from '../../anime/wib_rek_AnimeLib.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { GamePanel } from './panel.ts';
import { press } from './students.ts';

/** Seconds in which the key that was earned can be seen, before the way out. */
const KEY_SHOWS = 1;

/** The key alone, for cards that celebrate in their own way. */
export const withKey = <Kind extends new (...args: any[]) => GamePanel>(Panel: Kind) =>
  class extends Panel {
    /** Shares the recording of the level. */
    m_btnVideoShareBtn = node();
    /** The line that is ticked, its tick, and the key that then shows on the way out. */
    selectRoot = node();
    selectNode = node();
    rewardKeyIconRoot = node();
    protected selected = false;

    override onLoad(): void {
      super.onLoad();
      pulse(this.m_btnVideoShareBtn, 1.2, 0.5);
    }

    override onEnable(): void {
      // Whoever closed the panel before its way out came does not want it the next time.
      this.unscheduleAll();
      super.onEnable();
    }

    protected offerShare(isOffered: boolean): void {
      this.m_btnVideoShareBtn.active = isOffered && !kwibo_vut_Common.isAuditing && fw.cls.screenTap.checkReaward();
    }

    btnClick_videoShare(event: TouchEvent): void {
      press(event, 2);
      fw.cls.screenTap.share(shared => {
        if (!shared) return;
        this.m_btnVideoShareBtn.active = false;
        this.earnKey();
      });
    }

    protected offerVideo(isOffered: boolean): void {
      this.selectRoot.active = isOffered;
      if (isOffered && fw.isNative) fw.sdk.hideBannerAd();
    }

    protected select(on: boolean): void {
      this.selected = on;
      this.selectNode.active = on;
      this.rewardKeyIconRoot.active = on;
    }

    btnClick_select(): void {
      this.select(!this.selected);
      console.log('升级界面的勾选被玩家主动取消', !this.selected);
    }

    /** At once, or after the video that is ticked. Without its end the panel stays. */
    protected leave(way: () => void): void {
      if (!this.selected) {
        way();
        return;
      }
      kwibo_vut_Common.QQPlayLookVideo(cst.VideoADType.NORMAL, earned => {
        if (!earned) return;
        this.earnKey();
        // A second press goes at once, and asks for no second video.
        this.selected = false;
        this.scheduleOnce(way, KEY_SHOWS);
      });
    }

    private earnKey(): void {
      kwibo_vut_Common.setKeyCount(1);
      kwibo_vut_Common.sceneMgr.showTipsUI('恭喜获得奖励');
    }
  };

export class EarnedPanel extends withKey(GamePanel) {
  /** The glow, and the rays. */
  m_guang1 = node();
  m_guang2 = node();

  override onEnable(): void {
    super.onEnable();
    shine(this.m_guang2, this.m_guang1);
    kwibo_vut_Common.sceneMgr.playGiftSound();
  }
}
