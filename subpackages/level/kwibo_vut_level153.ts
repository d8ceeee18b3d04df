/**
 * Mother and wife have fallen into the water, and each wants the other to be saved first. Hold both at once: they stand
 * up, and the water is ankle-deep. Only their rescuer still shouts for help.
 */
import { type Node, node } from '../../engine/index.ts';
import { HeldTogether } from './kit/held.ts';

/** Who reaches for one of them within so many seconds after the other wants both. */
const SOON = 1.5;

export class kwibo_vut_level153 extends HeldTogether {
  private reached?: { who?: Node; at: number };

  /** The two in the water, and the two on their feet. */
  helpNode = node();
  successImage = node();

  /** One after the other still means that one comes first. */
  protected override refused(who?: Node): void {
    const { reached, time } = this;
    this.reached = { who, at: time };
    const wantsBoth = reached && reached.who !== who && time - reached.at < SOON;
    super.refused(wantsBoth ? this.helpNode : who);
  }

  protected override ending(): void {
    this.helpNode.active = false;
    this.successImage.active = true;
    super.ending();
  }
}
