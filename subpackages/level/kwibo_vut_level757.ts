/** A radish sleeps late under a quilt of earth. Pull the quilt off the way its ribbon hangs: steeply down to the left. */
import { moveBy, node, vec } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { onLift } from './kit/gestures.ts';
import { on } from './kit/motions.ts';

/** A finger that has gone down further than this wants the quilt off, in units. */
const PULLED = 20;

export class kwibo_vut_level757 extends StateMachine {
  radishNode = node();
  groundNode = node();
  /** The ribbon on the quilt. */
  bandNode = node();

  override onLoad(): void {
    super.onLoad();
    const { radishNode: radish, groundNode: ground } = this;
    radish.on('touch-start', () => this.react({ target: radish }));
    // Who pulls it down another way is nearly there.
    onLift(ground, ({ location, startLocation }) => {
      const isPulled = location.y < startLocation.y - PULLED;
      this.react({ target: isPulled ? this.bandNode : ground });
    });
    ground.on('touch-move', ({ location, startLocation }) => {
      const { x, y } = location.minus(startLocation);
      if (this.open && y < x && x < 0) this.solve(on(ground, moveBy(0.2, vec(0, -130))));
    });
  }
}
