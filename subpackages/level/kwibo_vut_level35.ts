/** A huge snake, a rooster and a tiny ant: in order of size they are wrong. Count their legs, and tap from none to six. */
import { InOrder } from './kit/order.ts';

export class kwibo_vut_level35 extends InOrder {
  override order = [1, 2, 3];
}
