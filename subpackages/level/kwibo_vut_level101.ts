/** A man rides by behind a hedge. His bicycle stands on a donkey, and its wheels do not turn at all. */
import { forever, jumpBy, node, vec } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';

export class kwibo_vut_level101 extends Counter {
  override number = '0';
  rideNode = node();

  override onLoad(): void {
    this.rideNode.run(forever(jumpBy(0.45, vec(), 8)));
  }
}
