/** What makes her run after him? Her own bag in his hand: out they run on the right, and in again on the left. */
import { type Action, moveBy, type Node, vec, view, wait } from '../../engine/index.ts';
import { Chase } from './kit/chase.ts';
import { on } from './kit/motions.ts';

/** Seconds after which each is out of sight, and after which both are back. */
const OUT = { boy: 1.2, girl: 1.8 };
const BACK = 3;

export class kwibo_vut_level246 extends Chase {
  protected override solve(...story: Action[]): void {
    super.solve(...story);
    this.comeRound(this.boy2, OUT.boy);
    this.comeRound(this.girl2, OUT.girl);
  }

  private comeRound(runner: Node, out: number): void {
    const lap = vec(view.width);
    this.node.run(wait(out), on(runner, moveBy(0, lap.times(-2)), moveBy(BACK - out, lap)));
  }
}
