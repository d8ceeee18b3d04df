/** Only crumbs are left of the cake from level 21. It had eleven strawberries. */
import { Counter } from './kit/counter.ts';

export class kwibo_vut_level58 extends Counter {
  override number = '11';
}
