/**
 * The tablecloth is missing: a princess wears it as a cape, with the red side out, and flies. Pull it off her, and it is the
 * table that flies.
 */
import type { Action } from '../../engine/index.ts';
import { TakenOff } from './kit/pulledOff.ts';

export class kwibo_vut_level880 extends TakenOff {
  /** The table does not wait for the tick. */
  protected override solve(...story: Action[]): void {
    super.solve(...story);
    this.scheduleOnce(() => super.ending(), 0.2);
  }

  protected override ending(): void {}
}
