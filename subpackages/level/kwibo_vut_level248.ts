/** Four cups say that they are vinegar. Shake the phone, and the one that is cola foams over. */
import { type Node, node, nodes } from '../../engine/index.ts';
import { Posed } from './kit/posed.ts';

/** How far right of a cup's middle its cross stands. */
const ASIDE = 20;

export class kwibo_vut_level248 extends Posed {
  override oneCross = true;
  btnNode = nodes(4);
  cloth = node();

  override onLoad(): void {
    super.onLoad();
    const { btnNode, cloth } = this;
    this.onMovedByHand([...btnNode, cloth], thing => {
      const cup = thing === cloth ? btnNode[0] : thing;
      this.node.run(this.say(cup, '你在手机外面，\n晃不到我！', undefined, cup.y < 0 ? 'below' : undefined));
    });
  }

  protected override refused(cup?: Node): void {
    super.refused(cup);
    for (const mark of this.wrongNode) mark.x += ASIDE;
  }
}
