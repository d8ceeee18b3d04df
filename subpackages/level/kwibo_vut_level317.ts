/** He sits there alone with his old friends, a cat, a bear and a cactus. Shake the phone, and someone new drops in. */
import { call, ease, moveBy, node, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { hops, on } from './kit/motions.ts';

/** From how high the new friend falls onto the sofa, in units. */
const FALL = vec(0, 340);

export class kwibo_vut_level317 extends TouchSetup {
  /** The new friend. */
  rightGril = node();
  manNode = node();

  override onLoad(): void {
    super.onLoad();
    this.onPose('SHAKE', 0.2, () => this.win());
  }

  protected override succeed(): void {
    const { rightGril: friend } = this;
    friend.position = friend.position.plus(FALL);
    friend.active = true;
    this.node.run(
      on(friend, moveBy(0.4, FALL.times(-1), ease.in)),
      call(() => this.play('kwibo_vut_collide')),
      on(this.manNode, hops(1, 70, 0.25)),
    );
    this.scheduleOnce(() => this.showRightOn(), 1);
  }
}
