/** "The photo makes me look fat!" Pills and treadmills are no use to a photo: squeeze it together with two fingers. */
import { node, wait } from '../../engine/index.ts';
import { onLift } from './kit/gestures.ts';
import { swap } from './kit/motions.ts';
import { onPinch } from './kit/pinch.ts';
import { Tempting } from './kit/tempting.ts';

/** The photo cannot be pulled wider than this. */
const WIDEST = 2;

export class kwibo_vut_level941 extends Tempting {
  /** The photo, pulled wide, and as it should be. */
  goddessFat = node();
  goddess = node();
  touchNode = node();

  override onLoad(): void {
    super.onLoad();
    const { goddessFat, touchNode } = this;
    onPinch(touchNode, ratio => {
      if (!this.open) return;
      goddessFat.scaleX = Math.min(WIDEST, goddessFat.scaleX * ratio);
      if (goddessFat.scaleX <= 1) this.solve(swap(goddessFat, this.goddess), wait(0.1));
    });
    const lift = () => this.open && this.refuse({});
    onLift(touchNode, lift);
  }
}
