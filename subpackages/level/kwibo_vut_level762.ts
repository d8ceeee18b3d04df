/**
 * A reef takes a bath in the boat's way. Each finger in the tub makes the water rise a little; two that move raise it so
 * high that the boat sails over.
 */
import { call, ease, moveBy, moveTo, node, scaleTo, vec } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { onLift } from './kit/gestures.ts';
import { on } from './kit/motions.ts';
import { onPinch } from './kit/pinch.ts';

/** How far apart the fingers must be, across or up and down, in units. */
const APART = 50;
/** How much higher the water stands for each finger in it, as a share of its height, and how many fingers count. */
const RISE = 0.08;
const FINGERS = 2;

export class kwibo_vut_level762 extends StateMachine {
  seaNode = node();
  boatNode = node();
  /** All that rises with the water. */
  afloat = node();
  private readonly fingers = new Set<number>();

  override onLoad(): void {
    super.onLoad();
    this.seaNode.on('touch-start', ({ id }) => {
      this.fingers.add(id);
      this.rise();
    });
    onLift(this.seaNode, ({ id }) => {
      this.fingers.delete(id);
      this.rise();
      this.react({ target: this.seaNode });
    });
    this.poll(1, () => this.fingers.size >= FINGERS && this.react({ target: this.afloat }));
    onPinch(this.seaNode, (_, { x, y }) => {
      if (this.open && Math.max(Math.abs(x), Math.abs(y)) > APART) this.flood();
    });
  }

  private rise(): void {
    if (!this.open) return;
    const { seaNode: sea, afloat, fingers } = this;
    const more = RISE * Math.min(FINGERS, fingers.size);
    sea.run(scaleTo(0.2, 1, undefined, 1 + more));
    afloat.run(moveTo(0.2, vec(0, more * sea.height)));
  }

  private flood(): void {
    const { seaNode: sea, boatNode: boat, afloat } = this;
    this.solve(
      call(() => afloat.run(moveTo(0.2, vec()))),
      call(() => boat.run(moveBy(0.2, vec(0, 130)), moveBy(0.6, vec(750, 0)))),
      on(sea, scaleTo(0.2, 1, ease.linear, 1.45)),
    );
  }
}
