/** A man and a bicycle go by behind a hedge. He carries it, and its wheels do not turn at all. */
import { forever, jumpBy, node, vec } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';

export class kwibo_vut_level101 extends Counter {
  override number = '0';
  manNode = node();

  override onLoad(): void {
    this.manNode.run(forever(jumpBy(0.45, vec(), 8)));
  }
}
