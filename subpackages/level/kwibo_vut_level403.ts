/** Water for a flower, from a plumber who charges by the piece: there is a short way, but all twelve must be used. */
import { call, node, repeat, wait } from '../../engine/index.ts';
import { Pipes } from './kit/pipes.ts';

/** The bill grows after so many turns, by so many units. */
const BILLED = 5;
const GROWTH = 14;
/** In the end it unrolls up to the flower, in so many steps. */
const UNROLLED = { width: 250, steps: 20 };
/** The column under which the cat sleeps. */
const CAT = 2;

export class kwibo_vut_level403 extends Pipes {
  override columns = 4;
  override rightArray = [270, 90, 90, 90, 0, 90, 90, 0, 270, 90, 270, 180];
  billNode = node();
  /** What falls on the cat. */
  drops = node();

  protected override turned(outlet?: number): void {
    const { billNode: bill } = this;
    if (this.turns % BILLED === 0) bill.width = Math.min(UNROLLED.width, bill.width + GROWTH);
    if (outlet === CAT) this.react({ target: this.drops });
  }

  protected override ending(): void {
    const { billNode: bill } = this;
    const { width, steps } = UNROLLED;
    const growth = (width - bill.width) / steps;
    const grow = call(() => {
      bill.width += growth;
    });
    bill.run(wait(1.6), repeat(steps, grow, wait(0.03)));
    super.ending();
  }
}
