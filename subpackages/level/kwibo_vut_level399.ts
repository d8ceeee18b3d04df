/** A meadow full of clover, and one with four leaves. Find it; the cow finds it, too, by eating them all. */
import type { Node } from '../../engine/index.ts';
import { Spot } from './kit/spot.ts';

export class kwibo_vut_level399 extends Spot {
  /** Every other clover counts its leaves. */
  protected override refused(thing?: Node): void {
    if (thing?.name === 'shamrock') this.node.run(this.say(thing, '三片！'));
    else super.refused(thing);
  }
}
