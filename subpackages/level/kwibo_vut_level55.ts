/** Three apples lie in the grass, and three more hide in the tree: shake the phone, and they fall, one on Newton. Six. */
import { fadeIn, moveTo, type Node, node, nodes, wait } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';

export class kwibo_vut_level55 extends Counter {
  override number = '6';
  /** The apples in the tree, and where each comes to lie. */
  appleNode = nodes(3);
  posNode = nodes(3);
  /** What shows of them before. */
  edgesNode = node();
  treeNode = node();
  garden = node();

  /** A finger cannot shake the tree, and a bare one needs no shaking. */
  override react({ target }: { target?: Node }): void {
    super.react({ target: this.edgesNode.active ? target : this.edgesNode });
  }

  override onLoad(): void {
    const { garden, treeNode } = this;
    this.onMovedByHand([garden], () => this.react({ target: treeNode }));
    this.onPose('SHAKE', 0.2, () => {
      this.edgesNode.active = false;
      this.appleNode.forEach((apple, i) => {
        apple.active = true;
        apple.run(fadeIn(0.3), moveTo(0.5, this.posNode[i].position));
      });
      this.node.run(wait(0.8), this.say(this.appleNode[2], '咚！'));
    });
  }
}
