/** A page that leads to another game of ours. Whoever has tapped its button can go on, even without having played. */
import { node } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { kwibo_vut_Common } from '../../../script/kwibo_vut_Common.ts';
import { Level } from '../frame/Level.ts';

export class OtherGame extends Level {
  /** The way on, hidden at first. */
  okBtn = node();
  /** Under this name the backend lists the game. */
  slot = '';
  /** Its button clicks. */
  clicks = true;
  private game = { appId: '', image: '', path: '' };

  override onLoad(): void {
    this.game = { ...this.game, ...kwibo_vut_Common.getAdsInfo(this.slot) };
  }

  /** Only one host can open other games. */
  onMoreGameBtn(): void {
    if (this.solved || !fw.isWX) return;
    if (this.clicks) this.play(this.btnAudio);
    this.scheduleOnce(() => {
      this.okBtn.active = true;
    });
    const { appId, image, path } = this.game;
    kwibo_vut_Common.toOtherSmallGame(appId, image, path);
  }

  playRightAction(): void {
    if (!this.solved) this.showRight();
  }
}
