/** A lift that only goes up, and a penguin that wants to go down. Upside down the arrow points down: tap it now. */
import { type Node, node, type TouchEvent } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';
import { swap } from './kit/motions.ts';

export class kwibo_vut_level193 extends SingleLock {
  /** What the display shows at the start, and on the ground floor. */
  amount1Node = node();
  amount2Node = node();
  clickArea = node();

  override onLoad(): void {
    this.watchPose('HANDSTAND');
  }

  clickAreaClick(): void {
    if (!this.open) return;
    if (!this.pose!.held) {
      this.refuse(undefined, this.clickArea);
      return;
    }
    this.node.run(swap(this.amount1Node, this.amount2Node));
    this.usePose(() => this.solve());
  }

  /** Nobody turns the arrow with a finger. When it points down, each touch will do. */
  override pulledAt(thing: Node): void {
    if (thing !== this.clickArea) super.pulledAt(thing);
    else if (this.pose!.held) this.clickAreaClick();
    else if (this.open) this.refused(undefined, '= pulled');
  }

  playFalseAction({ target }: TouchEvent): void {
    if (this.open) this.refuse(undefined, target);
  }
}
