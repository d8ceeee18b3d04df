/** Three baskets at a fish stall. In the last one a crab holds a fish behind its back, which counts too: 28. */
import { TrapCounter } from './kit/counter.ts';

export class kwibo_vut_level127 extends TrapCounter {
  override number = '28';
}
