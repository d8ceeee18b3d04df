/**
 * Five dark bottles, and a dumpling that longs for fizz. Shake the phone, and give it the bottle that foams over. A bottle
 * can also be shaken by hand, one at a time.
 */
import { type Node, node, nodes, type TouchEvent } from '../../engine/index.ts';
import type { Answer } from './kit/marks.ts';
import { swap, sways } from './kit/motions.ts';
import { Posed } from './kit/posed.ts';

/** A finger that has gone so far, in units, and so many times as far as it ever was from its start, has shaken a bottle. */
const SHAKEN = { way: 100, times: 1.8 };

export class kwibo_vut_level54 extends Posed {
  /** The last one has soda in it. */
  bottle = nodes(5);
  /** What foams out of that. */
  fountainNode = node();
  dumplingNode = node();
  /** Way of the last finger, and how far it was from its start. */
  private way = 0;
  private far = 0;

  override onLoad(): void {
    super.onLoad();
    for (const bottle of this.bottle) {
      bottle.on('touch-start', () => {
        this.way = 0;
        this.far = 0;
      });
      bottle.on('touch-move', ({ delta, location, startLocation }: TouchEvent) => {
        this.way += delta.length;
        this.far = Math.max(this.far, location.distance(startLocation));
      });
    }
  }

  override onBtn(answer: Answer | undefined, code: string | number): void {
    if (!answer?.target || !this.shakes(answer.target)) super.onBtn(answer, code);
  }

  /** Whoever drags the soda to the dumpling has chosen it as well. */
  override pulledAt(thing: Node): void {
    if (this.shakes(thing)) return;
    if (thing !== this.bottle[4] && thing !== this.fountainNode) super.pulledAt(thing);
    else if (!this.solved) this.solve();
  }

  /** A bottle that was shaken by hand shows what is in it, and is not chosen yet. */
  private shakes(bottle: Node): boolean {
    const { way, times } = SHAKEN;
    if (this.solved || !this.bottle.includes(bottle) || this.way < way || this.way < times * this.far) return false;
    bottle.run(sways(3, 10, 0.05));
    if (bottle === this.bottle[4]) this.node.run(swap(this.before, this.after));
    else this.node.run(this.say(this.dumplingNode, '没冒泡，不是它！', undefined, 'below'));
    return true;
  }
}
