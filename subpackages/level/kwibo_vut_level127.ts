/** Three baskets at a fish stall. In the last one a crab holds a fish behind its back, which counts too: 28. */
import { LivelyCounter } from './kwibo_vut_level102.ts';

export class kwibo_vut_level127 extends LivelyCounter {
  override number = '28';
}
