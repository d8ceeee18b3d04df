/** Six apples on a table; the odd one hides beneath one of them. Push them aside and tap it. */
import { nodes, pick, vec } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { dragWithin } from './kit/gestures.ts';
import { wrongMarks } from './kit/marks.ts';

export class kwibo_vut_level15 extends FlagLock {
  override right = 7;
  /** The draggable apples, then the odd one. */
  appleNode = nodes(7);
  override wrongNode = wrongMarks<kwibo_vut_level15>(level => level.appleNode.slice(0, 6));

  override onLoad(): void {
    const apples = this.appleNode.slice(0, 6);
    const odd = this.appleNode[6];
    odd.position = pick(apples).position;
    this.rightNode.position = odd.position.plus(vec(30, -70));
    apples.forEach((apple, i) => {
      dragWithin(apple, { top: 350, bottom: -410, tap: () => this.onBtn(undefined, i + 1) });
    });
  }
}
