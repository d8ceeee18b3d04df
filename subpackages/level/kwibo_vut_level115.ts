/**
 * The cat is about to win at noughts and crosses, and blocks nothing: nobody has said that one hand may write only.
 * Press two cells of a line with two fingers.
 */
import { Noughts } from './kit/noughts.ts';

export class kwibo_vut_level115 extends Noughts {
  override onLoad(): void {
    super.onLoad();
    const [first] = this.btnNode;
    // One stroke through two cells is one finger's, and no two moves.
    for (const cell of this.btnNode)
      cell.on('touch-cancel', ({ location }) => {
        const isOther = this.btnNode.some(other => other !== cell && other.worldBox().contains(location));
        if (this.open && isOther) this.react({ target: first });
      });
  }

  /** Each game offers help anew. */
  protected override playAgain(): void {
    super.playAgain();
    this.time = 0;
    this.tips = [{ event: 'game_tip3' }];
  }
}
