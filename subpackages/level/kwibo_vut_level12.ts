/** Two plates, but only one bun. The other one stands in the question: drag the word onto the second plate. */
import { ease, type Node, nodes, parts, scaleTo } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { isAround } from './kit/places.ts';

export class kwibo_vut_level12 extends Level {
  /** The word and the bun. */
  pigNode = parts(kwibo_vut_TouchDragger, 2);
  plateNode = nodes(2);

  override onLoad(): void {
    const [word, bun] = this.pigNode;
    const [left, right] = this.plateNode;
    const served = (first: Node, second: Node) =>
      isAround(word.node, first, -180, -50, 180, 150) && isAround(bun.node, second, -180, -50, 180, 150);
    this.goal(
      () => !word.getMoveState() && !bun.getMoveState() && (served(left, right) || served(right, left)),
      () => {
        word.stopMove();
        bun.stopMove();
        word.node.run(scaleTo(0.3, 2, ease.out));
      },
    );
  }
}
