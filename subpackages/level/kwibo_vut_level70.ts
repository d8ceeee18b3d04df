/**
 * Four ducks swim on a lake. Where bubbles rise between the reeds three more stand on their heads: seven. The swan is
 * none.
 */
import { fadeTo, forever, moveBy, nodes, place, rotateBy, vec, wait } from '../../engine/index.ts';
import { TrapCounter } from './kit/counter.ts';

/** How far a bubble rises, in units. */
const RISE = vec(0, 60);

export class kwibo_vut_level70 extends TrapCounter {
  override number = '7';
  /** Ducks of which only the tail can be seen. */
  tailNode = nodes(3);
  bubbleNode = nodes(3);

  override onLoad(): void {
    this.tailNode.forEach(({ children: [duck] }, i) => {
      duck.angle = -5;
      duck.run(forever(rotateBy(0.5 + i * 0.1, 10), rotateBy(0.5 + i * 0.1, -10)));
    });
    this.bubbleNode.forEach((bubble, i) => {
      const { position } = bubble;
      bubble.run(wait(i * 0.5), forever(place(position), fadeTo(0, 220), moveBy(1, RISE), fadeTo(0.2, 0), wait(0.6)));
    });
  }
}
