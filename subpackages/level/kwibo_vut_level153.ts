/**
 * Mother and wife have fallen into the water, and each wants the other to be saved first. Hold both at once: they stand
 * up, and the water is ankle-deep. Only their rescuer still shouts for help.
 */
import { node } from '../../engine/index.ts';
import { HeldTogether } from './kit/held.ts';

export class kwibo_vut_level153 extends HeldTogether {
  /** The two in the water, and the two on their feet. */
  helpNode = node();
  successImage = node();

  protected override ending(): void {
    this.helpNode.active = false;
    this.successImage.active = true;
    super.ending();
  }
}
