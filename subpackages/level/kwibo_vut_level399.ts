/** A meadow full of clover, and the only one with four leaves is just being eaten. Look at the cow, and tap there. */
import type { Node } from '../../engine/index.ts';
import { Spot } from './kit/spot.ts';

export class kwibo_vut_level399 extends Spot {
  /** Every other clover counts its leaves. */
  protected override refused(thing?: Node): void {
    if (thing?.name === 'shamrock') this.node.run(this.say(thing, '三片！'));
    else super.refused(thing);
  }
}
