/**
 * A mermaid on dry land, and a sign that says 上海. First she needs the tub. Then wet the brush in it, and brush the first
 * character away: the rest is the sea, and it comes to her.
 */
import { call, type Node, node } from '../../engine/index.ts';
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
    const { bowlNode: tub, brushNode1: dry, brushNode2: wet, mermaidNode1, mermaidNode2, boardNode2: board } = this;
    const click = call(this.click);
    const lay = call(() => {
      wet.position = dry.position;
    });
    return [
      drop(
        tub,
        mermaidNode1,
        click,
        swap([tub, mermaidNode1], mermaidNode2),
        this.say(mermaidNode2, '可这不是海！', 1.5),
      ),
      drop(dry, mermaidNode2, click, lay, swap(dry, wet)),
      act(conceal(board), this.say(mermaidNode2, '到海啦！', 1.5)),
    ];
  }

  override onLoad(): void {
    super.onLoad();
    const { brushNode2: brush, boardNode2: board } = this;
    this.draggable(brush, () => this.react({ target: brush }), {
      moved: event => meet(brush, board) && shade(event, board, -STEP, REACH) && this.take(2),
    });
  }

  /** Whoever would carry her to the water hears why that is no use. */
  override pulledAt(thing: Node): void {
    if (thing === this.mermaidNode1) this.refused(undefined, '= walk');
    else super.pulledAt(thing);
  }
}
