/** A reef takes a bath in the boat's way. Two fingers in the tub make the water rise, and the boat sails over it. */
import { call, ease, moveBy, node, scaleTo, vec } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { on } from './kit/motions.ts';
import { onPinch } from './kit/pinch.ts';

/** How far apart the fingers must be, across or up and down, in units. */
const APART = 50;

export class kwibo_vut_level762 extends StateMachine {
  seaNode = node();
  boatNode = node();

  override onLoad(): void {
    super.onLoad();
    onPinch(this.seaNode, (_, { x, y }) => {
      if (this.open && Math.max(Math.abs(x), Math.abs(y)) > APART) this.flood();
    });
  }

  private flood(): void {
    const { seaNode: sea, boatNode: boat } = this;
    this.solve(
      call(() => boat.run(moveBy(0.2, vec(0, 130)), moveBy(0.6, vec(750, 0)))),
      on(sea, scaleTo(0.2, 1, ease.linear, 1.45)),
    );
  }
}
