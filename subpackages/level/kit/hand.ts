/** A choice that shows where to look: when the answer takes its time, a hand taps at something over and over. */
import { forever, moveTo, type Node, node, type Run, scaleTo, vec } from '../../../engine/index.ts';
import { FlagLock } from '../frame/FlagLock.ts';

/** Seconds after which the hand comes. */
const PATIENCE = 5;
/** Where it comes from, seen from what it taps at. */
const AWAY = vec(50, 80);

export abstract class ShownLock extends FlagLock {
  handNode = node();
  /** What it taps at swells. */
  swells = true;
  /** It goes when the answer is found. */
  goes = true;
  private motions: Run[] = [];

  /** What the hand taps at. */
  protected abstract get shownNode(): Node;

  override onLoad(): void {
    this.scheduleOnce(() => this.solved || this.showHand(), PATIENCE);
  }

  private showHand(): void {
    const { handNode: hand, shownNode: thing } = this;
    const near = thing.position;
    hand.active = true;
    hand.position = near.plus(AWAY);
    this.motions = [hand.run(forever(moveTo(0.5, near), moveTo(0.3, near.plus(AWAY))))];
    if (this.swells) this.motions.push(thing.run(forever(scaleTo(0.5, 1.2), scaleTo(0.5, 1))));
  }

  protected override solve(): void {
    if (this.goes) {
      for (const motion of this.motions) motion.stop();
      this.handNode.active = false;
    }
    super.solve();
  }
}
