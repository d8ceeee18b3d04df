/** Everybody hides in the lit room, and the switch is broken. The screen is the last lamp: lay the phone on its face. */
import { node } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';

export class kwibo_vut_level52 extends FlagLock {
  lightNode = node();

  override onLoad(): void {
    this.onPose('ADOWN', 0.8, () => {
      this.lightNode.active = false;
      this.solve();
    });
  }
}
