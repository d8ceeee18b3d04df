/** A busy picture with one thing to find on it. A tap on the thing draws a ring round it; any other tap is wrong. */
import { call, fadeIn, maybeNode, node, type TouchEvent, vec } from '../../../engine/index.ts';
import { TouchSetup } from '../frame/TouchSetup.ts';
import type { Answer } from './marks.ts';

export class Spot extends TouchSetup {
  override hold = 1.5;
  override finished = true;
  override rightAt = vec(50, -100);
  override crossOn: TouchSetup['crossOn'] = 'finger';
  /** The whole picture, unless taps beside the thing do no harm. The thing to find is a button over it, with the code 2. */
  pic = maybeNode();
  /** Seconds in which the ring comes; the tick follows it. */
  fade = 0.3;
  /** A tap on the picture is wrong also when the thing is found. */
  staysLive = true;
  /** Every tap clicks, not only the right one. */
  clicks = false;
  /** The ring, unseen at first. */
  redCircle = node();

  override onLoad(): void {
    super.onLoad();
    if (!this.pic) return;
    const miss = (event: TouchEvent) => (this.staysLive ? this.refuse(event) : this.onBtn(event, 1));
    this.setUpTouch(this.pic, 1, { lifted: (_tapped, event) => miss(event) });
  }

  /** Templates bind it to the thing to find where every tap clicks, also when it has been found. */
  clickBtn(answer: Answer): void {
    this.play(this.btnAudio);
    super.onBtn(answer, this.right);
  }

  override onBtn(answer: Answer, code: string | number): void {
    if (this.clicks && !this.solved) this.play(this.btnAudio);
    if (this.solved && this.pic && this.staysLive && +code !== this.right) this.refuse(answer);
    else super.onBtn(answer, code);
  }

  protected override succeed(thing = this.redCircle): void {
    if (!this.clicks) this.play(this.btnAudio);
    this.redCircle.run(
      fadeIn(this.fade),
      call(() => this.showRightOn(thing)),
    );
  }
}
