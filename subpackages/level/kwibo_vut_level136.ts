/** A diary written in one evening: the snowman may melt and be dreamed of, but there is no 30th of February. */
import { bus, fadeIn, fadeOut, node, show, type TouchEvent, wait } from '../../engine/index.ts';
import { fw } from '../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { shareGame } from './kit/share.ts';

export class kwibo_vut_level136 extends FlagLock {
  override right = 9;
  /** Says that a friend is coming; it helps nobody. */
  tipNode = node();

  override onLoad(): void {
    bus.on(
      'share1',
      () => {
        console.log('收到share1');
        this.showTip();
      },
      this,
    );
    bus.on('share0', () => console.log('share0'), this);
  }

  /** The cross stands where the finger was: the lines are long. */
  override onBtn(event: TouchEvent | undefined, code: string | number): void {
    const mark = this.wrongNode[+code - 1];
    if (event?.location && mark && !this.solved && !this.crossed.has(+code))
      mark.position = this.node.pointFromWorld(event.location);
    super.onBtn(event, code);
  }

  onInvite(): void {
    if (this.solved) return;
    if (fw.isWX) this.play(this.btnAudio);
    shareGame('你的智商够高吗？', shared => shared && !this.isGone && this.showTip());
  }

  private showTip(): void {
    this.tipNode.stopAll();
    this.tipNode.run(show(), fadeIn(0.5), wait(2), fadeOut(0.5));
  }
}
