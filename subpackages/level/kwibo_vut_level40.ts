/** Three doors: 8, 6 and 10. The plate in the middle has slipped and hangs upside down: turn it with a finger. */
import { node, type TouchEvent } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { watchHeld } from './kit/gestures.ts';

export class kwibo_vut_level40 extends Level {
  numNode = node();

  override onLoad(): void {
    const { numNode: plate } = this;
    /** The plate's upper end points to the finger. */
    const turn = ({ location }: TouchEvent) => {
      const finger = this.node.pointFromWorld(location);
      if (!this.solved) plate.angle = finger.minus(plate.position).heading;
    };
    plate.on('touch-start', turn);
    plate.on('touch-move', turn);
    const isHeld = watchHeld(plate);
    this.goal(
      () => !isHeld() && plate.angle > 170 && plate.angle < 190,
      () => {
        plate.angle = 180;
      },
    );
  }
}
