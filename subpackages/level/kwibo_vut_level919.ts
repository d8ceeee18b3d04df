/**
 * The little brother is full of anger, as round as a ball, and no sport helps. Let the air out of him: touch his belly, or
 * pull at the valve.
 */
import { call, forever, node, scaleTo } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { onLift } from './kit/gestures.ts';
import { on, pulses } from './kit/motions.ts';
import { bounded } from './kit/ways.ts';

export class kwibo_vut_level919 extends StateMachine {
  override way = bounded;
  /** Where he can be touched, and what goes flat. */
  touchNode = node();
  breastNode = node();
  /** The air that hisses out of the valve. */
  leakNode = node();

  override onLoad(): void {
    super.onLoad();
    const { touchNode: felt, leakNode: leak } = this;
    const pulse = [1.2, 1, 1.2, 0].map(size => scaleTo(0.1, size));
    leak.run(forever(pulses(1, 0.35, 1.5)));
    felt.on('touch-start', () => {
      if (!this.open) return;
      leak.stopAll();
      leak.run(scaleTo(0.3, -3, undefined, 3));
      this.play('kwibo_vut_whoosh');
    });
    const letOut = () => this.open && this.solve(call(this.click), on(this.breastNode, ...pulse));
    onLift(felt, letOut);
  }
}
