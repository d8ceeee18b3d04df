/** A lift that only goes up, and a penguin that wants to go down. Upside down the arrow points down: tap it now. */
import { node } from '../../engine/index.ts';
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

  override onLoad(): void {
    this.watchPose('HANDSTAND');
    const { clickArea, img1, room } = this;
    this.onMovedByHand([clickArea, img1, room], () =>
      this.pose!.held ? this.react({ target: img1 }) : this.refused(undefined, '= pulled'),
    );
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

  playFalseAction({ target }: Answer): void {
    if (this.open) this.refuse(undefined, target);
  }
}
