/** Five castles under glass, and one is made of pudding. Shake the phone: only that one wobbles. */
import { type Node, nodes } from '../../engine/index.ts';
import { watchShaken } from './kit/gestures.ts';
import type { Answer } from './kit/marks.ts';
import { Posed } from './kit/posed.ts';

export class kwibo_vut_level235 extends Posed {
  override oneCross = true;
  btnNode = nodes(6);
  /** Whether a finger wanted to shake the castle. */
  private isShaken = watchShaken([]);

  override onLoad(): void {
    super.onLoad();
    this.isShaken = watchShaken(this.btnNode);
  }

  /** Whoever shakes a castle with a finger is on the right way, and gets no cross. */
  override onBtn(answer: Answer | undefined, code: string | number): void {
    if (this.isShaken(answer?.target)) this.pulledAt(answer!.target!);
    else super.onBtn(answer, code);
  }

  override pulledAt(castle: Node): void {
    if (!this.solved) this.node.run(this.say(castle, '隔着玻璃，\n你摇不到我！'));
  }
}
