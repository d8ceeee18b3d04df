/** Seven boxes, and the smallest one is the heaviest: all others can be pushed away. Tap it. */
import { nodes } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { dragWithin } from './kit/gestures.ts';
import { type Answer, wrongMarks } from './kit/marks.ts';

export class kwibo_vut_level75 extends FlagLock {
  override right = 7;
  /** The boxes that can be pushed. */
  btnNode = nodes(6);
  override wrongNode = wrongMarks<kwibo_vut_level75>(level => level.btnNode);

  override onLoad(): void {
    this.btnNode.forEach((box, i) => {
      dragWithin(box, { bottom: -410, top: 350, tap: () => this.onBtn({ target: box }, i + 1) });
    });
  }

  /** The cross goes to where the box is by now. */
  protected override refuse(code: number, answer?: Answer): void {
    this.wrongNode[code - 1].position = this.btnNode[code - 1].position;
    super.refuse(code, answer);
  }
}
