/** Work ends at 9, and it is only 6. The 9 in the rule is loose and looks at the finger: upside down it is a 6. */
import { node, type TouchEvent } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { onLift, watchHeld } from './kit/gestures.ts';

/** Degrees within which it counts as upside down, and within which it only looks like it. */
const UPRIGHT = 10;
const ASKEW = 50;

export class kwibo_vut_level40 extends Level {
  numNode = node();

  override onLoad(): void {
    const { numNode: num } = this;
    const isHeld = watchHeld(num);
    let finger = num.position;
    const follow = ({ location }: TouchEvent) => {
      finger = this.node.pointFromWorld(location);
    };
    num.on('touch-start', follow);
    num.on('touch-move', follow);
    onLift(num, () => {
      if (this.off < UPRIGHT) return;
      if (this.off < ASKEW) this.refused(undefined, '= askew');
      else this.react({ target: num });
    });
    this.poll(0.1, () => {
      if (isHeld() && !this.solved) num.angle = (finger.minus(num.position).heading + 360) % 360;
    });
    this.goal(
      () => !isHeld() && this.off < UPRIGHT,
      () => {
        num.angle = 180;
      },
    );
  }

  /** How far it is from standing on its head, in degrees. */
  private get off(): number {
    return Math.abs(this.numNode.angle - 180);
  }
}
