/** Everybody hides in the lit room, and the switch is broken. The screen is the last lamp: lay the phone on its face. */
import { node } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';

/** Seconds for which it is dark, and then somebody opens the door. */
const SURPRISE = 2.6;

export class kwibo_vut_level52 extends FlagLock {
  lightNode = node();

  override onLoad(): void {
    this.onPose('ADOWN', 0.8, () => {
      this.lightNode.active = false;
      this.solve();
    });
  }

  protected override ending(): number {
    super.ending();
    return SURPRISE;
  }
}
