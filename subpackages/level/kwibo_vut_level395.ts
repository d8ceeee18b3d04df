/** A name has lost its head: what belongs on top lies loose below, behind glass. Turn the phone over, and it falls. */
import { moveBy, node, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';

export class kwibo_vut_level395 extends TouchSetup {
  override hold = 1.5;
  override rightAt = vec(25, -300);
  /** The loose part of the character. */
  mouth = node();
  /** It opens nothing, for it is the wrong way up: as everything here. */
  key = node();
  chick = node();
  room = node();

  override onLoad(): void {
    super.onLoad();
    this.tempt(this.key);
    this.onMovedByHand([this.room], () => this.react({ target: this.chick }));
    this.onPose('HANDSTAND', 0.3, () => this.win());
  }

  protected override succeed(): void {
    this.mouth.run(moveBy(0.4, vec(0, 150)));
    this.scheduleOnce(() => this.showRightOn(), 0.5);
  }
}
