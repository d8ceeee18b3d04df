/** A page that asks to tell friends about the game. Whoever has done so is thanked; all others wait a little. */
import { bus, node } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { kwibo_vut_Common } from '../../../script/kwibo_vut_Common.ts';
import { Interlude } from '../frame/Interlude.ts';
import { shareGame } from './share.ts';

/** Seconds until one can go on without having shared. */
export const PATIENCE = 6;
/** Which of the cards that the backend hands out goes to friends, and what it says when there is none. */
const CARD = 3;
const TITLE = '把快乐传递下去？';

export class SharePage extends Interlude {
  /** Lies where the way on will be, and says how long it takes. */
  shadeNode = node();

  override onLoad(): void {
    this.beckon(this.btnNode[0]);
    this.letPass(PATIENCE);
    this.scheduleOnce(() => {
      this.shadeNode.active = false;
    }, PATIENCE);
    bus.on('share1', () => this.thank(), this);
  }

  onShareGroupBtn(): void {
    if (this.solved) return;
    if (fw.isWX) this.play(this.btnAudio);
    shareGame(kwibo_vut_Common.getShareInfo(CARD)?.title ?? TITLE, shared => shared && this.thank());
  }

  /** Friends may answer late, when the page is being left or gone. */
  protected override thank(): void {
    if (this.solved || this.isGone) return;
    super.thank();
    this.shadeNode.active = false;
  }
}
