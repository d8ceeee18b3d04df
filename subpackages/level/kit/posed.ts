/** The phone itself is the answer: shaken, turned over or laid on its face, it changes what the scene shows. */
import { maybeNodes, type Pose } from '../../../engine/index.ts';
import { FlagLock } from '../frame/FlagLock.ts';
import { swap } from './motions.ts';

export class Posed extends FlagLock {
  /** How the phone must be held, and for how many seconds. */
  asked: Pose = 'SHAKE';
  seconds = 0.2;
  /** Things that then give way to others. */
  before = maybeNodes();
  after = maybeNodes();

  override onLoad(): void {
    this.onPose(this.asked, this.seconds, () => {
      this.node.run(swap(this.before, this.after));
      // Where a button is right, it has only been shown, and is still to be tapped.
      if (!this.right) this.solve();
    });
  }
}
