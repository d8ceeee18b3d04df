/** A radish sleeps late under a quilt of earth. Pull the quilt off the way its ribbon hangs: steeply down to the left. */
import { moveBy, node, vec } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { onLift } from './kit/gestures.ts';
import { on } from './kit/motions.ts';

export class kwibo_vut_level757 extends StateMachine {
  radishNode = node();
  groundNode = node();

  override onLoad(): void {
    super.onLoad();
    const { radishNode: radish, groundNode: ground } = this;
    radish.on('touch-start', () => this.react({ target: radish }));
    onLift(ground, () => this.react({ target: ground }));
    ground.on('touch-move', ({ location, startLocation }) => {
      const { x, y } = location.minus(startLocation);
      if (this.open && y < x && x < 0) this.solve(on(ground, moveBy(0.2, vec(0, -130))));
    });
  }
}
