/**
 * A snail has overtaken the second in a race, so it should be second; but the turtle is ahead again, as one can see. The
 * snail creeps on, and is caught by the speed camera.
 */
import { flip, forever, moveTo, node, vec } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';
import { wrongMark } from './kit/marks.ts';

export class kwibo_vut_level130 extends Counter {
  override number = '3';
  snailNode = node();
  wrongNode1 = wrongMark<kwibo_vut_level130>(level => level.snailNode);

  override onLoad(): void {
    const back = vec(-70, 89);
    this.snailNode.run(forever(moveTo(3, back), flip(), moveTo(5, vec(300, 89)), flip(), moveTo(5, back)));
  }

  /** Who is in its way gets a cross where it is just now, and can go on meanwhile. */
  playFalseAction(): void {
    if (this.open) this.crossOut(this.wrongNode1, this.snailNode);
  }
}
