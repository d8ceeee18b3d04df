/** Seven boxes, and the small one behind the huge one is the heaviest: all others can be pushed away. Tap it. */
import { type Node, nodes } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { dragWithin } from './kit/gestures.ts';
import { asideOf, wrongMarks } from './kit/marks.ts';

export class kwibo_vut_level75 extends FlagLock {
  override right = 7;
  /** The boxes that can be pushed. */
  btnNode = nodes(6);
  override wrongNode = wrongMarks<kwibo_vut_level75>(level => level.btnNode);
  private tapped?: Node;

  override onLoad(): void {
    this.btnNode.forEach((box, i) => {
      dragWithin(box, { bottom: -410, top: 350, tap: () => this.onBtn(undefined, i + 1) });
    });
  }

  protected override refuse(code: number): void {
    const box = this.btnNode[code - 1];
    this.wrongNode[code - 1].position = box.position.plus(asideOf(box));
    this.tapped = box;
    super.refuse(code);
  }

  protected override refused(): void {
    super.refused(this.tapped);
  }
}
