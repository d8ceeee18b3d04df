/**
 * Mother and wife have fallen into the water, and each wants the other to be saved first. Hold both at once. It is their
 * rescuer who cannot swim.
 */
import { call, node, nodes, pic, show, touches, wait } from '../../engine/index.ts';
import { HeldTogether } from './kit/held.ts';
import { hops, on, until } from './kit/motions.ts';

/** Seconds for which the rescuer waits for the fingers to leave: the hand would cover him. */
const PATIENCE = 3;

export class kwibo_vut_level153 extends HeldTogether {
  /** The two in the water, and the two in a boat. */
  helpNode = node();
  successImage = node();
  rescuerNode = node();
  /** The faces of the two in the boat, and how they look when they see him. */
  gladNode = nodes(2);
  laughing = pic('noto:face-with-tears-of-joy');

  protected override ending(): void {
    const { rescuerNode: rescuer } = this;
    this.helpNode.active = false;
    this.successImage.active = true;
    super.ending();
    this.node.run(
      until(() => !touches.count, PATIENCE),
      call(() => this.play('kwibo_vut_splash')),
      on(rescuer, show(), hops(2, 30, 0.12)),
      this.say(rescuer, '先救我！', 2.4),
      wait(0.6),
      call(() => {
        for (const face of this.gladNode) face.pic = this.laughing;
      }),
    );
  }
}
