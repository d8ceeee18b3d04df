/** A tree full of owls. One of them has a long tail: tap the cat. */
import type { TouchEvent, Vec } from '../../engine/index.ts';
import { Choice } from './kit/choice.ts';

export class kwibo_vut_level217 extends Choice {
  protected override crossAt({ location }: TouchEvent): Vec {
    return this.node.pointFromWorld(location);
  }
}
