/**
 * "The photo makes me look fat!" Pills and treadmills are no use to a photo: squeeze it together with two fingers. What it
 * loses, the mirror gains.
 */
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
  print = node();
  magicMirror = node();

  override onLoad(): void {
    super.onLoad();
    const { goddessFat, touchNode, magicMirror, print } = this;
    const { scaleX: fat } = goddessFat;
    onPinch(touchNode, ratio => {
      if (!this.open) return;
      goddessFat.scaleX = Math.min(WIDEST, goddessFat.scaleX * ratio);
      magicMirror.scaleX = 1 + fat - Math.max(1, goddessFat.scaleX);
      if (goddessFat.scaleX <= 1) this.solve(swap(goddessFat, this.goddess), wait(0.1));
    });
    const lift = () => {
      if (!this.open) return;
      this.node.run(this.say(print, goddessFat.scaleX < fat ? '再瘦一点！' : '别戳我脸！'));
      this.refuse({});
    };
    onLift(touchNode, lift);
  }
}
