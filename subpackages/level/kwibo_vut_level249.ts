/**
 * A fruit stall with a sum on its slate, and at night all costs half. The cat sleeps on the till, and on the money: every
 * yuan that the player adds lifts it a little.
 */
import { node } from '../../engine/index.ts';
import { TrapCounter } from './kit/counter.ts';

/** How thick a coin is, in units, and how many lie on one another at most. */
const COIN = 3;
const MOST = 45;

export class kwibo_vut_level249 extends TrapCounter {
  pile = node();
  cat = node();

  protected override press(next: (now: number) => number): void {
    super.press(next);
    const height = Math.min(MOST, Number(this.countLabel.text)) * COIN;
    this.cat.y += height - this.pile.height;
    this.pile.height = height;
  }
}
