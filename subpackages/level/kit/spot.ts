/** A busy picture with one thing to find on it. A tap on the thing draws a ring round it; any other tap is wrong. */
import { call, fadeIn, maybeNode, node, vec } from '../../../engine/index.ts';
import { TouchSetup } from '../frame/TouchSetup.ts';

export class Spot extends TouchSetup {
  override hold = 1.5;
  override finished = true;
  override rightAt = vec(50, -100);
  override crossOn: TouchSetup['crossOn'] = 'finger';
  /** The whole picture, unless taps beside the thing do no harm. The thing to find is a button over it, with the code 2. */
  pic = maybeNode();
  /** The ring, unseen at first. */
  redCircle = node();

  override onLoad(): void {
    super.onLoad();
    if (this.pic) this.setUpTouch(this.pic, 1, { lifted: (_tapped, event) => this.refuse(event) });
  }

  protected override succeed(thing = this.redCircle): void {
    this.play(this.btnAudio);
    this.redCircle.run(
      fadeIn(0.3),
      call(() => this.showRightOn(thing)),
    );
  }
}
