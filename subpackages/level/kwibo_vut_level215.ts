/** No water today, and one pool will be full all the same: a boy sits there with an ice cream that is about to fall. */
import { Choice } from './kit/choice.ts';

export class kwibo_vut_level215 extends Choice {
  override right = 2;
  override rings = true;
  override hold = 1.5;

  /** Whoever sits at a pool stands for it. */
  onGuest(_event: unknown, pool: string): void {
    this.onBtn({ target: this.node.find(`btn${pool}`) }, pool);
  }
}
