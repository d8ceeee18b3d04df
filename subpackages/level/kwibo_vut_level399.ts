/** A meadow full of clover, and one with four leaves. Find it; the cow finds it, too, by eating them all. */
import type { Node } from '../../engine/index.ts';
import { Spot } from './kit/spot.ts';

/** What they call out, one after the other. */
const COUNTS = ['三片！', '还是三片！', '数三遍了，三片！', '四片？不是我！', '我三片，我骄傲！'];

export class kwibo_vut_level399 extends Spot {
  private counted = 0;

  /** Every other clover counts its leaves. */
  protected override refused(thing?: Node): void {
    if (thing?.name === 'shamrock') this.node.run(this.say(thing, COUNTS[this.counted++ % COUNTS.length]));
    else super.refused(thing);
  }
}
