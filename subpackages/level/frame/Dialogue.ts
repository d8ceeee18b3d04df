/**
 * Someone says what is wrong, and something in the scene puts it right: a piece to bring, to take away, or to make larger or
 * smaller with two fingers. Misplaced pieces go home and get a cross there; the right one earns a word in a speech bubble.
 */
import { type Action, call, type Node, sequence } from '../../../engine/index.ts';
import type { Answer } from '../kit/marks.ts';
import { popUp } from '../kit/speech.ts';
import type { Drag, Judge } from './ClickEvent.ts';
import { StateMachine } from './StateMachine.ts';

export class Dialogue extends StateMachine {
  override crossOn: StateMachine['crossOn'] = 'thing';
  override crossesMisses = true;
  override crossAfter = 0.2;
  /** A piece that is let go clicks. */
  clicks = false;
  /** Nothing more is refused, and no help offered, once the right answer is given. */
  closes = true;

  protected override get open(): boolean {
    return super.open || !this.closes;
  }

  protected override draggable(piece: Node, dropped: Judge = () => this.dropped(piece), how?: Drag): void {
    const judge: Judge = (tapped, event) => {
      if (this.clicks) this.click();
      dropped(tapped, event);
    };
    super.draggable(piece, judge, how);
  }

  /** A bubble that the template has drawn pops up with a click, and goes after so many seconds if they are given. */
  protected popUp(bubble: Node, text?: string, seconds?: number): Action {
    return sequence(call(this.click), popUp(bubble, text, seconds));
  }
}

/** The same for the Spring Festival: each piece clicks, crosses take a little longer, and a button can be the answer. */
export class FestivalDialogue extends Dialogue {
  override crossAfter = 0.3;
  override clicks = true;

  /** Here the code 2 is the answer. */
  override onBtn(answer: Answer, code: string | number): void {
    if (!this.open) return;
    if (+code === 2) this.solve();
    else this.refuse(answer, 'screen');
  }

  /** A piece with the parts "rest" and "held" shows one or the other. */
  private handle(piece: Node, held: boolean): void {
    const [rest, hand] = [piece.child('rest'), piece.child('held')];
    if (rest) rest.active = !held;
    if (hand) hand.active = held;
  }

  protected override draggable(piece: Node, dropped?: Judge, how?: Drag): void {
    super.draggable(piece, dropped, { taken: () => this.handle(piece, true), ...how });
  }

  protected override miss(piece: Node): void {
    this.handle(piece, false);
    super.miss(piece);
  }
}
