/** Five things whose Chinese names begin with a number, from the sandwich (3) to the octopus (8). Tap them in that order. */
import { lateTips } from './frame/Level.ts';
import { InOrder } from './kit/order.ts';

export class kwibo_vut_level9 extends InOrder {
  override order = [1, 2, 3, 4, 5];
  override tips = lateTips;
  override rightScale = 2;
}
