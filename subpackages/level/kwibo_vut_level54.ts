/** Five dark bottles, and a dumpling that longs for fizz. Shake the phone, and give it the bottle that foams over. */
import { type Node, node } from '../../engine/index.ts';
import { Posed } from './kit/posed.ts';

export class kwibo_vut_level54 extends Posed {
  /** The one with soda. */
  bottle5 = node();

  /** Whoever drags the soda to the dumpling has chosen it as well. */
  override pulledAt(thing: Node): void {
    if (thing !== this.bottle5) super.pulledAt(thing);
    else if (!this.solved) this.solve();
  }
}
