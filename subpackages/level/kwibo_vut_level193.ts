/** A lift that only goes up, and a penguin that wants to go down. Upside down the arrow points down: tap it now. */
import { type Node, node } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';
import type { Answer } from './kit/marks.ts';
import { swap } from './kit/motions.ts';

export class kwibo_vut_level193 extends SingleLock {
  /** What the display shows at the start, and on the ground floor. */
  amount1Node = node();
  amount2Node = node();
  clickArea = node();
  img1 = node();
  room = node();
  /** The call button, which hangs from its wires. */
  down = node();

  override onLoad(): void {
    this.watchPose('HANDSTAND');
    const { clickArea, down, img1, room } = this;
    this.onMovedByHand([clickArea, down, img1, room], thing => this.pulledAt(thing));
  }

  clickAreaClick(): void {
    if (!this.open) return;
    if (!this.pose!.held) {
      this.playFalseAction({ target: this.clickArea });
      return;
    }
    this.node.run(swap(this.amount1Node, this.amount2Node));
    this.usePose(() => this.solve());
  }

  /** Neither goes with a finger. When the arrow points down, each touch on it will do. */
  override pulledAt(thing: Node): void {
    if (!this.open) return;
    if (thing === this.down) this.react({ target: thing });
    else if (!this.pose!.held) this.refused(undefined, '= pulled');
    else if (thing === this.clickArea) this.clickAreaClick();
    else this.react({ target: this.img1 });
  }

  playFalseAction({ target }: Answer): void {
    if (this.open) this.refuse(undefined, target);
  }
}
