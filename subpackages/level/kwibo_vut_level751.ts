/**
 * A mermaid on dry land, and a sign that says 上海. Put her into the tub, wet the brush in it, and brush the first character
 * away: the rest is the sea.
 */
import { call, node } from '../../engine/index.ts';
import { act, drop, StateMachine } from './frame/StateMachine.ts';
import { conceal, swap } from './kit/motions.ts';
import { meet } from './kit/places.ts';
import { shade } from './kit/rub.ts';

/** How far from its start the finger must be before the brush wipes, in units, and what a move takes off, of 255. */
const REACH = 80;
const STEP = 3;

export class kwibo_vut_level751 extends StateMachine {
  bowlNode = node();
  /** The brush, dry and wet. */
  brushNode1 = node();
  brushNode2 = node();
  /** On land, and in the tub. */
  mermaidNode1 = node();
  mermaidNode2 = node();
  /** The character that is too many. */
  boardNode2 = node();

  protected override steps() {
    const { bowlNode, brushNode1, brushNode2, mermaidNode1, mermaidNode2, boardNode2 } = this;
    return [
      drop(bowlNode, mermaidNode1, call(this.click), swap([bowlNode, mermaidNode1], mermaidNode2)),
      drop(
        brushNode1,
        mermaidNode2,
        call(this.click),
        call(() => {
          brushNode2.position = brushNode1.position;
        }),
        swap(brushNode1, brushNode2),
      ),
      act(conceal(boardNode2)),
    ];
  }

  override onLoad(): void {
    super.onLoad();
    const { brushNode2: brush, boardNode2: board } = this;
    this.draggable(brush, () => {}, {
      moved: event => meet(brush, board) && shade(event, board, -STEP, REACH) && this.take(2),
    });
  }
}
