/** 508 again, and two matches may be moved: those that close the 0 make a last 1, and its sides are two more: 51181. */
import { moveTo, nodes, vec } from '../../engine/index.ts';
import { OpenCounter } from './kit/counter.ts';

/** Where the matches of the answer lie: 5, 8, the sides of the 0, and the two that were moved. */
const ENDS = [vec(-179, 200), vec(56, 201), vec(-98, 204), vec(-52, 195), vec(146, 239), vec(147, 162)];

export class kwibo_vut_level129 extends OpenCounter {
  override number = '51181';
  matchNode = nodes(6);

  protected override solve(): void {
    this.matchNode.forEach((match, i) => {
      if (i > 3) match.angle = 270;
      match.run(moveTo(1, ENDS[i]));
    });
    super.solve();
  }
}
