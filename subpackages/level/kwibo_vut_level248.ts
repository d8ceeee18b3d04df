/** Four cups say that they are vinegar. Shake the phone, and the one that is cola foams over. */
import { type Node, nodes } from '../../engine/index.ts';
import { watchShaken } from './kit/gestures.ts';
import type { Answer } from './kit/marks.ts';
import { Posed } from './kit/posed.ts';

/** How far right of a cup's middle its cross stands. */
const ASIDE = 20;

export class kwibo_vut_level248 extends Posed {
  override oneCross = true;
  btnNode = nodes(4);
  /** Whether a finger wanted to shake the cup. */
  private isShaken = watchShaken([]);

  override onLoad(): void {
    super.onLoad();
    this.isShaken = watchShaken(this.btnNode);
  }

  /** Whoever shakes a cup with a finger is on the right way, and gets no cross. */
  override onBtn(answer: Answer | undefined, code: string | number): void {
    if (this.isShaken(answer?.target)) this.pulledAt(answer!.target!);
    else super.onBtn(answer, code);
  }

  override pulledAt(thing: Node): void {
    if (!this.btnNode.includes(thing)) super.pulledAt(thing);
    else if (!this.solved)
      this.node.run(this.say(thing, '你在手机外面，\n晃不到我！', undefined, thing.y < 0 ? 'below' : undefined));
  }

  protected override refused(cup?: Node): void {
    super.refused(cup);
    for (const mark of this.wrongNode) mark.x += ASIDE;
  }
}
