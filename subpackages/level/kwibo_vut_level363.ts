/** Two orangutans sit on the floor and think. An armchair only makes them lazy: bring one of them the Thinker's rock. */
import { call, moveTo, type Node, node, nodes, vec, wait } from '../../engine/index.ts';
import { ClickScene } from './frame/ClickEvent.ts';
import { on, swap } from './kit/motions.ts';
import { isNear } from './kit/places.ts';

export class kwibo_vut_level363 extends ClickScene {
  override hold = 1.5;
  /** A rock that missed lies in its place at once. */
  override back = 0;
  orangutanGroup = nodes();
  stone = node();
  /** He who thinks, on the rock. */
  stoneWithOrangutan = node();
  plateNode = node();

  override onLoad(): void {
    super.onLoad();
    // They do not move an inch, however much one pulls. Tapping them stays wrong, also when one of them sits.
    for (const orangutan of this.orangutanGroup) {
      orangutan.on('touch-end', event => this.refuse(event));
      orangutan.on('touch-cancel', () => this.pulledAt(orangutan));
    }
    this.draggable(this.stone, (tapped, event) => {
      if (tapped) this.refuse(event);
      const sitter = this.orangutanGroup.find(orangutan => isNear(this.stone, orangutan, 200));
      if (sitter) this.sit(sitter);
      else {
        this.sendHome(this.stone);
        if (!tapped) this.react({ target: this.stone });
      }
    });
  }

  private sit(sitter: Node): void {
    const { stone, stoneWithOrangutan, rightNode, node: level } = this;
    stoneWithOrangutan.position = sitter.position;
    // What he thinks of floats towards the middle.
    stoneWithOrangutan.scaleX = -Math.sign(sitter.x);
    this.plateNode.scaleX = stoneWithOrangutan.scaleX;
    rightNode.position = level.pointFromWorld(sitter.pointToWorld(vec(45, 0.7 * sitter.height)));
    this.solve(
      on(stone, moveTo(0.1, sitter.position)),
      swap([sitter, stone], stoneWithOrangutan),
      call(this.click),
      wait(0.5),
    );
  }
}
