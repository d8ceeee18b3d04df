/** Three boxes say where the ring is, and only one of them speaks the truth. That is C, and the ring is in B. */
import { type Node, node } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';
import { wrongMark } from './kit/marks.ts';
import { swap } from './kit/motions.ts';

export class kwibo_vut_level146 extends SingleLock {
  wrongNode1 = wrongMark<kwibo_vut_level146>(level => level.node.find('letterA')!);
  wrongNode2 = wrongMark<kwibo_vut_level146>(level => level.node.find('letterC')!);
  /** The right box, shut and open. */
  img1 = node();
  img2 = node();

  playFalseAction1({ target }: { target: Node }): void {
    if (this.open) this.refuse(this.wrongNode1, target);
  }

  playFalseAction2({ target }: { target: Node }): void {
    if (this.open) this.refuse(this.wrongNode2, target);
  }

  playRightAction(): void {
    if (!this.open) return;
    this.node.run(swap(this.img1, this.img2));
    this.solve();
  }
}
