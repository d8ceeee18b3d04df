/**
 * A mermaid on dry land, and a sign that says 上海. Wet the brush in the tub, whether she sits in it or not, and brush the
 * first character away: the rest is the sea, and it comes to her.
 */
import { call, type Node, node } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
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

  override onLoad(): void {
    super.onLoad();
    const { bowlNode: tub, brushNode1, brushNode2, mermaidNode1, mermaidNode2, boardNode2: board } = this;
    const lies = (piece: Node, target: Node) => target.active && this.isOn(piece, target);
    this.draggable(tub, () => {
      if (lies(tub, mermaidNode1)) this.bathe();
      else this.miss(tub);
    });
    this.draggable(brushNode1, () => {
      if (lies(brushNode1, mermaidNode2)) this.dip();
      // It does not stay on the tub, which may be needed yet.
      else if (lies(brushNode1, tub)) this.dip(this.homes.get(brushNode1));
      else this.miss(brushNode1);
    });
    this.draggable(brushNode2, () => {}, {
      moved: event => meet(brushNode2, board) && shade(event, board, -STEP, REACH) && this.flood(),
    });
  }

  private bathe(): void {
    const { bowlNode, mermaidNode1, mermaidNode2 } = this;
    this.click();
    this.node.run(swap([bowlNode, mermaidNode1], mermaidNode2), this.say(mermaidNode2, '可这不是海！', 1.5));
  }

  private dip(put = this.brushNode1.position): void {
    const { brushNode1: dry, brushNode2: wet } = this;
    this.play('kwibo_vut_splash');
    wet.position = put;
    wet.toFront();
    this.node.run(swap(dry, wet));
  }

  private flood(): void {
    const { mermaidNode1, mermaidNode2, boardNode2 } = this;
    const her = mermaidNode1.active ? mermaidNode1 : mermaidNode2;
    this.solve(
      conceal(boardNode2),
      call(() => {
        mermaidNode1.find('face')!.pic = 'noto:smiling-face-with-smiling-eyes';
      }),
      this.say(her, '到海啦！', 1.5),
    );
  }
}
