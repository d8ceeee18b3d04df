/**
 * The cat is about to win at noughts and crosses, and blocks nothing: nobody has said that one hand may write only.
 * Press two cells of a line with two fingers.
 */
import { Noughts } from './kit/noughts.ts';

export class kwibo_vut_level115 extends Noughts {
  /** Each game offers help anew. */
  protected override playAgain(): void {
    super.playAgain();
    this.time = 0;
    this.tips = [{ event: 'game_tip3' }];
  }
}
