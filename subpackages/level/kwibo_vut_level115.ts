/**
 * The cat is about to win at noughts and crosses, and blocks nothing: nobody has said that one hand may write only.
 * Press two cells of a line with two fingers.
 */
import type { Node } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { onHold } from './kit/gestures.ts';
import { Noughts, THREATS } from './kit/noughts.ts';

/** A finger that rests on a cell for so many seconds wants to keep the cat from it. */
const RESTS = 0.5;

export class kwibo_vut_level115 extends Noughts {
  override onLoad(): void {
    super.onLoad();
    const [first, , ...others] = this.btnNode;
    // One stroke through two cells is one finger's, and no two moves.
    for (const cell of this.btnNode)
      cell.on('touch-cancel', ({ location }) => {
        const isOther = this.btnNode.some(other => other !== cell && other.worldBox().contains(location));
        if (this.open && isOther) this.react({ target: first });
      });
    const answer = () => {
      const fingers = this.held.filter(isHeld => isHeld()).length;
      if (this.open) this.react({ target: others[fingers > 1 ? 0 : 1] });
    };
    for (const cell of this.btnNode) onHold(cell, { seconds: RESTS, while: () => this.open, done: answer });
  }

  /** The cat draws its cross where it belongs, be there a finger or not. */
  protected override refused(thing?: Node, said?: string): void {
    const isUnder = THREATS.some(i => this.xNode[i].active && this.held[i]());
    super.refused(thing, isUnder ? '= under' : said);
  }

  /** Each game offers help anew. */
  protected override playAgain(): void {
    super.playAgain();
    this.tips = [{ event: 'game_tip3', after: this.time + kwibo_vut_Common.tipBtnQuackTime }];
  }
}
