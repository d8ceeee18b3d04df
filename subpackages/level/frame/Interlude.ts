/**
 * A page between two riddles: a few friendly words, something to do for those who like to, and a way on for everybody.
 * Nothing on it can be wrong, and leaving it counts as solving it.
 */
import { forever, type Node, nodes, type Run, wait } from '../../../engine/index.ts';
import { kwibo_vut_Common } from '../../../script/kwibo_vut_Common.ts';
import { onShellVideo } from '../../../script/util/shellVideo.ts';
import { emerge, pulses } from '../kit/motions.ts';
import { Level } from './Level.ts';

export class Interlude extends Level {
  /** So that a page ends 2.3 s after it was left. */
  override hold = 1.9;
  /** What the page offers, the way on for those who pass it by, and the way on for those who took it. */
  btnNode = nodes();
  private coming?: Run;

  /** Help is offered in its time, whatever the player has done by then. */
  protected override get helps(): boolean {
    return true;
  }

  /** Both ways on lead here. A page can be left only once. */
  playRightAction(): void {
    if (!this.solved) this.showRight();
  }

  next(): void {
    this.playRightAction();
  }

  /** The same with a click. */
  onNextBtn(): void {
    if (this.solved) return;
    this.play(this.btnAudio);
    this.playRightAction();
  }

  protected readonly beckon = (button: Node): Run => button.run(forever(pulses(1, 0.5)));

  /** Those who pass the offer by can go on after so many seconds. */
  protected letPass(seconds: number): void {
    this.coming = this.node.run(wait(seconds), emerge(this.btnNode[1], 0.8));
  }

  /** The offer was taken: from now on the way on says thanks. */
  protected thank(): void {
    const [, pass, thanks] = this.btnNode;
    this.coming?.stop();
    pass.active = false;
    thanks.active = true;
  }
}

/** Seconds after an answer until the next film can be asked for. */
const PAUSE = 0.5;

/** A page that offers a film. */
export abstract class VideoPage extends Interlude {
  /** By its number the page knows answers of the native shell that are meant for it. */
  protected abstract readonly design: number;
  private asks = false;
  private thanked = false;

  protected abstract afterLookVideo(): void;

  override onLoad(): void {
    onShellVideo(this, this.design, earned => this.answer(earned));
  }

  onPlayVideoBtn(): void {
    if (this.solved || this.asks) return;
    this.asks = true;
    this.play(this.btnAudio);
    kwibo_vut_Common.isShopLookVideo = this.design;
    kwibo_vut_Common.QQPlayLookVideo(earned => this.answer(!!earned));
  }

  /** The same film can be reported twice, by the shell and by the game's own way to it. */
  private answer(earned: boolean): void {
    if (this.isGone || (earned && this.thanked)) return;
    this.thanked ||= earned;
    if (earned) this.afterLookVideo();
    this.scheduleOnce(() => {
      this.asks = this.thanked = false;
    }, PAUSE);
  }

  override onDestroy(): void {
    kwibo_vut_Common.releaseVideo();
  }
}
