/** The candles are blown out once everybody has laid down the phone. Three lie there: the fourth is the player's. */
import { fadeOut, forever, node, nodes, pic, scaleTo, wait } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';

export class kwibo_vut_level382 extends TouchSetup {
  fireNode = nodes();
  /** The face of the child. */
  mood = node();
  cheeks = node();
  phone = nodes(3);

  override onLoad(): void {
    super.onLoad();
    // Phones are what it is about, though not these.
    this.onMovedByHand(this.phone, phone => this.react({ target: phone }));
    this.onPose('ADOWN', 0.5, () => this.win());
    this.fireNode.forEach((flame, i) => {
      flame.run(wait(i * 0.1), forever(scaleTo(0.1, 0.9), scaleTo(0.1, 1)));
    });
  }

  /** They go out one after another. */
  protected override succeed(): void {
    this.cheeks.active = false;
    this.mood.pic = pic('noto:face-exhaling');
    this.play('kwibo_vut_whoosh');
    this.fireNode.forEach((flame, i) => {
      flame.stopAll();
      flame.run(wait(i * 0.1), fadeOut(0.3));
    });
    this.scheduleOnce(() => this.showRightOn(), 1);
  }
}
