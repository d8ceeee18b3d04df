/** Time is up, for the hourglass has run out. Hold the phone upside down: all the sand is above again. */
import { node, pic } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';

export class kwibo_vut_level344 extends TouchSetup {
  hourglassNode = node();
  room = node();

  override onLoad(): void {
    super.onLoad();
    this.onMovedByHand([this.room], () => this.react({ target: this.hourglassNode }));
    this.onPose('HANDSTAND', 0.3, () => this.win());
  }

  protected override succeed(): void {
    const { hourglassNode: hourglass } = this;
    hourglass.pic = pic('noto:hourglass-not-done');
    hourglass.angle = 180;
    this.scheduleOnce(() => this.showRightOn(), 1);
  }
}
