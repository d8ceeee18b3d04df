/** She wants to be light this very moment. Scales and dumbbells take months; a balloon in her hand does it at once. */
import { call, moveBy, type Node, node, vec, wait } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { hops, swap } from './kit/motions.ts';
import { isNear } from './kit/places.ts';

export class kwibo_vut_level257 extends ClickEvent {
  override hold = 2;
  override crossOn: ClickEvent['crossOn'] = 'screen';
  override tap = 10;
  override crossesTaps = true;
  girl = node();
  /** Balloons at both ends of the banner. */
  balloon1 = node();
  balloon3 = node();
  /** The balloon in her hand. */
  balloon2 = node();

  override onLoad(): void {
    super.onLoad();
    for (const balloon of [this.balloon1, this.balloon3])
      this.draggable(balloon, () => isNear(balloon, this.girl, this.girl.height / 2) && this.takeOff(balloon));
  }

  private takeOff(balloon: Node): void {
    const float = call(() => this.girl.run(hops(2, 10, 0.8), moveBy(0.8, vec(0, 10))));
    this.solve(swap(balloon, this.balloon2), float, wait(1.5));
  }
}
