/** A snail climbs out of a well by day and slides back at night. But on Friday it will rain into the well, so 5. */
import { flip, forever, moveTo, node, vec } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';
import { wrongMark } from './kit/marks.ts';

export class kwibo_vut_level108 extends Counter {
  override number = '5';
  /** The snail, walking to and fro until the rain comes. */
  btnNode = node();
  wrongNode1 = wrongMark<kwibo_vut_level108>(level => level.btnNode);

  override onLoad(): void {
    const path = [moveTo(8, vec(-230, -6)), flip(), moveTo(16, vec(230, -6)), flip(), moveTo(8, vec(-28, -6))];
    this.btnNode.run(forever(...path));
  }

  /** It is waiting: each poke gets a cross of its own, wherever it is, and the player can go on meanwhile. */
  playWrongAction(): void {
    if (!this.solved) this.crossOut(this.wrongNode1, this.btnNode);
  }
}
