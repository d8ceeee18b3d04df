/** A reef takes a bath in the boat's way. Two fingers that stir the tub raise the water so high that the boat sails over. */
import { call, ease, moveBy, node, scaleTo, vec } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { onLift } from './kit/gestures.ts';
import { on } from './kit/motions.ts';
import { onSpread } from './kit/pinch.ts';

/** How far apart the fingers must be, across or up and down, in units. */
const APART = 50;

export class kwibo_vut_level762 extends StateMachine {
  seaNode = node();
  boatNode = node();
  duckNode = node();

  override onLoad(): void {
    super.onLoad();
    const { seaNode: sea, duckNode: duck } = this;
    const fingers = new Set<number>();
    sea.on('touch-start', ({ id }) => fingers.add(id));
    onLift(sea, ({ id }) => {
      fingers.delete(id);
      this.react({ target: sea });
    });
    this.poll(1, () => fingers.size > 1 && this.react({ target: duck }));
    onSpread(sea, () => this.open && this.flood(), APART);
  }

  private flood(): void {
    const { seaNode: sea, boatNode: boat } = this;
    this.solve(
      call(() => boat.run(moveBy(0.2, vec(0, 130)), moveBy(0.6, vec(750, 0)))),
      on(sea, scaleTo(0.2, 1, ease.linear, 1.45)),
    );
  }
}
