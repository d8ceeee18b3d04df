/** Two plates, but only one bun. The other one stands in the question: drag the word onto the second plate. */
import { ease, type Node, node, nodes, parts, scaleTo } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { isTap, onLift } from './kit/gestures.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { onPinch } from './kit/pinch.ts';
import { isAround } from './kit/places.ts';

export class kwibo_vut_level12 extends Level {
  /** The word and the bun. */
  pigNode = parts(kwibo_vut_TouchDragger, 2);
  plateNode = nodes(2);
  /** What two fingers would like to see. */
  fillingNode = node();

  override onLoad(): void {
    const [word, bun] = this.pigNode;
    const [left, right] = this.plateNode;
    const on = (plate: Node, piece: kwibo_vut_TouchDragger) => isAround(piece.node, plate, -180, -50, 180, 150);
    const served = () => (on(left, word) && on(right, bun)) || (on(right, word) && on(left, bun));
    this.goal(
      () => !word.getMoveState() && !bun.getMoveState() && served(),
      () => {
        word.stopMove();
        bun.stopMove();
        word.node.run(scaleTo(0.3, 2, ease.out));
      },
    );
    // Tapped it wants to be carried; on a plate, the other plate waits.
    onLift(word.node, touch => {
      if (this.solved || served()) return;
      const tapped = isTap(touch);
      if (tapped || on(left, word) || on(right, word)) this.react({ target: word.node });
    });
    // Two fingers that try to halve the bun do not move it, and it speaks of nothing else until it is touched again.
    let halved = false;
    bun.node.on('touch-start', () => {
      halved = false;
    });
    onPinch(bun.node, () => {
      if (this.solved) return;
      if (bun.getMoveState()) bun.stopMove();
      halved = true;
      this.react({ target: this.fillingNode });
    });
    onLift(bun.node, () => {
      if (this.solved) return;
      bun.canMove = true;
      if (!served() && !halved) this.react({ target: bun.node });
    });
  }
}
