/** Her computer reports a fatal error, and the expert is dear. Switch it off and on again. */
import { call, node, wait } from '../../engine/index.ts';
import { hops, swap } from './kit/motions.ts';
import { FilmDecoy } from './kit/tempting.ts';

export class kwibo_vut_level946 extends FilmDecoy {
  override quakes = false;
  sadGodness = node();
  happyGodness = node();
  /** What the screen shows: the error, nothing, and a blue sky. */
  computerError = node();
  computerOff = node();
  computerOn = node();

  switchOff(): void {
    if (!this.open) return;
    this.click();
    this.node.run(swap(this.computerError, this.computerOff));
  }

  switchOn(): void {
    if (!this.open) return;
    const { sadGodness, happyGodness, computerOff, computerOn } = this;
    this.click();
    this.solve(
      swap([computerOff, sadGodness], [computerOn, happyGodness]),
      call(() => happyGodness.run(hops(2, 50, 0.15))),
      wait(0.3),
    );
  }
}
