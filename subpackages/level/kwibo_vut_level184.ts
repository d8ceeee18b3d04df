/** Rock 0, scissors 2: it is the fingers that one shows. Cloth and two scissors are 5, 2 and 2, which makes 9. */
import { TrapCounter } from './kit/counter.ts';

export class kwibo_vut_level184 extends TrapCounter {
  override number = '9';
}
