/**
 * The little brother is full of anger, as round as a ball, and neither sport nor sweets help. Let the air out of him: touch
 * his belly.
 */
import { call, forever, node, scaleTo } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { onLift } from './kit/gestures.ts';
import { conceal, on, pulses } from './kit/motions.ts';
import { bounded } from './kit/ways.ts';

export class kwibo_vut_level919 extends StateMachine {
  override way = bounded;
  /** Where he can be touched, and what goes flat. */
  touchNode = node();
  breastNode = node();
  /** The air that hisses out between his buttons once somebody has made him angrier. */
  leakNode = node();

  override onLoad(): void {
    super.onLoad();
    const { touchNode: felt, leakNode: leak } = this;
    const pulse = [1.2, 1, 1.2, 0].map(size => scaleTo(0.1, size));
    leak.run(forever(pulses(1, 0.35, 1.5)));
    // Hidden, it is not blown up again by what he has just been told.
    const flat = conceal(this.breastNode);
    const letOut = () => this.open && this.solve(call(this.click), on(this.breastNode, ...pulse), flat);
    onLift(felt, letOut);
  }
}
