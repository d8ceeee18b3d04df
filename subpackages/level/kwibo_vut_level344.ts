/** Time is up, for the hourglass has run out. Hold the phone upside down: all the sand is above again. */
import { node } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { swap } from './kit/motions.ts';

export class kwibo_vut_level344 extends TouchSetup {
  hourglassNode = node();
  /** The same upside down, with all the sand above. */
  refilledNode = node();
  room = node();

  override onLoad(): void {
    super.onLoad();
    this.onMovedByHand([this.room], () => this.react({ target: this.hourglassNode }));
    this.onPose('HANDSTAND', 0.3, () => this.win());
  }

  protected override succeed(): void {
    this.node.run(swap(this.hourglassNode, this.refilledNode));
    this.scheduleOnce(() => this.showRightOn(), 1);
  }
}
