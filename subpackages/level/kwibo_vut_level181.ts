/** Apple 5, pear 2, tangerine 7: 14 in the basket. The core behind the squirrel was an apple too: 19. */
import { nodes, type TouchEvent } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';
import { wrongMarks } from './kit/marks.ts';

/** A number to find out from several lines. Who taps a line gets a cross there. */
export class LinesCounter extends Counter {
  lineNode = nodes();
  wrongNode1 = wrongMarks<LinesCounter>(level => level.lineNode);

  playFalseAction(_event: TouchEvent | undefined, code: string): void {
    if (!this.open) return;
    this.busy = true;
    this.refused(this.lineNode[+code - 1]);
    this.showWrong(this.wrongNode1[+code - 1], () => {
      this.busy = false;
    });
  }
}

export class kwibo_vut_level181 extends LinesCounter {
  override number = '19';
}
