/**
 * Fruit from small to large, and a carrot in the row holds up a sign that it has painted itself. Tap cherry, apple and
 * melon, leave the carrot, and press OK.
 */
import type { TouchEvent } from '../../engine/index.ts';
import { InOrder } from './kit/order.ts';

export class kwibo_vut_level150 extends InOrder {
  override order = [1, 2, 3];
  override judgesItself = false;

  override onBtn(event: TouchEvent, code: string): void {
    if (this.open) this.react(event);
    super.onBtn(event, code);
  }
}
