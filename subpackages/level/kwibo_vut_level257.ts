/** She wants to be light this very moment. Scales and dumbbells take months; a balloon in her hand does it at once. */
import { call, moveBy, node, vec, wait } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { hops, swap } from './kit/motions.ts';
import { isNear } from './kit/places.ts';

export class kwibo_vut_level257 extends ClickEvent {
  override hold = 2;
  override crossOn: ClickEvent['crossOn'] = 'screen';
  override tap = 10;
  override back = 0.3;
  override crossesTaps = true;
  girl = node();
  dumbbell = node();
  /** It hangs among the lanterns. */
  balloon1 = node();
  /** The balloon in her hand. */
  balloon2 = node();

  override onLoad(): void {
    super.onLoad();
    const { balloon1, dumbbell, girl } = this;
    this.draggable(balloon1, () => isNear(balloon1, girl, girl.height / 2) && this.takeOff());
    this.draggable(dumbbell, tapped => tapped || this.miss(dumbbell));
  }

  private takeOff(): void {
    const float = call(() => this.girl.run(hops(2, 10, 0.8), moveBy(0.8, vec(0, 10))));
    this.solve(swap(this.balloon1, this.balloon2), float, wait(1.5));
  }
}
