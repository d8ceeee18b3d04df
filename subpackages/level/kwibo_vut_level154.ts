/** A giraffe looks at the player's card. That lies in the phone: lay it on its face. */
import { node } from '../../engine/index.ts';
import { Posed } from './kit/posed.ts';

export class kwibo_vut_level154 extends Posed {
  poker = node();

  /** Whoever turns the card with a finger is on the right way, and gets no cross. */
  override onLoad(): void {
    super.onLoad();
    this.onMovedByHand([this.poker], card => this.react({ target: card }));
  }
}
