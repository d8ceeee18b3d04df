/** Three doors: 8, 6 and 10. The plate in the middle has slipped and hangs upside down: turn it with a finger. */
import { node, rotateTo, type TouchEvent, wait } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { onLift, watchHeld } from './kit/gestures.ts';

/** A finger that moves less has only tapped, in units. */
const TAP = 20;
/** Seconds until a plate that was let go gives way to its weight. */
const HANGS = 0.6;
/** How far from upright it still falls into its place, in degrees: a quarter of a turn, and a little more. */
const FALLS = 100;

export class kwibo_vut_level40 extends Level {
  numNode = node();

  override onLoad(): void {
    const { numNode: plate } = this;
    const heading = (at: TouchEvent['location']) => this.node.pointFromWorld(at).minus(plate.position).heading;
    /** Wherever it is grasped, the plate turns as far as the finger goes round it. */
    const turn = ({ location, startLocation }: TouchEvent) => {
      if (this.solved) return;
      plate.stopAll();
      plate.angle = (heading(location) - heading(startLocation) + 360) % 360;
    };
    plate.on('touch-move', turn);
    onLift(plate, ({ location, startLocation }) => {
      if (this.solved) return;
      if (location.distance(startLocation) < TAP) plate.run(rotateTo(0.4, 180));
      else this.letGo();
    });
    const isHeld = watchHeld(plate);
    this.goal(
      () => !isHeld() && plate.angle > 170 && plate.angle < 190,
      () => {
        plate.stopAll();
        plate.angle = 180;
      },
    );
  }

  /** Turned about half of the way or too far, it falls into its place, else back. */
  private letGo(): void {
    const { numNode: plate } = this;
    const falls = Math.abs(plate.angle - 180) <= FALLS;
    const rest = falls ? 180 : 360 * Math.round(plate.angle / 360);
    if (!falls) this.react({ target: plate });
    plate.run(wait(HANGS), rotateTo(0.3, rest));
  }
}
