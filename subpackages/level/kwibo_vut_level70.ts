/** Four ducks swim on a lake, and between the reeds three more stand on their heads: seven. The swan is none. */
import { forever, nodes, rotateBy } from '../../engine/index.ts';
import { TrapCounter } from './kit/counter.ts';

export class kwibo_vut_level70 extends TrapCounter {
  override number = '7';
  /** Ducks of which only the tail can be seen. */
  tailNode = nodes(3);

  override onLoad(): void {
    this.tailNode.forEach(({ children: [duck] }, i) => {
      duck.angle = -5;
      duck.run(forever(rotateBy(0.5 + i * 0.1, 10), rotateBy(0.5 + i * 0.1, -10)));
    });
  }
}
