/** The little brother is full of anger, as round as a ball, and no sport helps. Let the air out of him: tap his belly. */
import { call, node, scaleTo } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { on } from './kit/motions.ts';
import { bounded } from './kit/ways.ts';

export class kwibo_vut_level919 extends StateMachine {
  override way = bounded;
  /** Where he can be touched, and what goes flat. */
  touchNode = node();
  breastNode = node();

  override onLoad(): void {
    super.onLoad();
    const pulse = [1.2, 1, 1.2, 0].map(size => scaleTo(0.1, size));
    this.touchNode.on('touch-end', () => {
      if (this.open) this.solve(call(this.click), on(this.breastNode, ...pulse));
    });
  }
}
