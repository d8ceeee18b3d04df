/**
 * Ice creams on a table and in a fridge, and one of them is to be eaten. Only the two in the freezer wait until tomorrow.
 * The others begin to melt after the first wrong number.
 */
import { forever, moveBy, nodes, scaleTo, vec, wait } from '../../engine/index.ts';
import { TrapCounter } from './kit/counter.ts';

/** Seconds in which the cones sink as low as they can while the player thinks. */
const MELTS = 30;

export class kwibo_vut_level66 extends TrapCounter {
  override number = '2';
  coneNode = nodes(5);
  dropNode = nodes(5);

  /** They melt. */
  protected override clueComes(): void {
    for (const cone of this.coneNode) cone.run(scaleTo(MELTS, 1.12, undefined, 0.72));
    this.dropNode.forEach((drop, i) => {
      drop.run(forever(wait(0.4 * i), moveBy(0.7, vec(0, -36)), moveBy(0, vec(0, 36)), wait(2 - 0.4 * i)));
    });
  }
}
