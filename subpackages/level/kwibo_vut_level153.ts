/** Mother and wife have fallen into the water, and each wants the other to be saved first. Hold both at once. */
import { node } from '../../engine/index.ts';
import { HeldTogether } from './kit/held.ts';

export class kwibo_vut_level153 extends HeldTogether {
  /** The two in the water, and the two in a boat. */
  helpNode = node();
  successImage = node();

  protected override ending(): number {
    this.helpNode.active = false;
    this.successImage.active = true;
    return super.ending();
  }
}
