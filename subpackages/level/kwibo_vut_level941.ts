/**
 * "The photo makes me look fat!" Pills and treadmills are no use to a photo: squeeze it together with two fingers, or push
 * its side in with one. What it loses, the mirror gains.
 */
import { node, type TouchEvent, wait } from '../../engine/index.ts';
import { onLift } from './kit/gestures.ts';
import { swap } from './kit/motions.ts';
import { onPinch } from './kit/pinch.ts';
import { Tempting } from './kit/tempting.ts';

/** The photo cannot be pulled wider than this. */
const WIDEST = 2;
/** Its sides, which one finger can push, begin this far from the middle, in half widths. */
const SIDE = 0.6;

export class kwibo_vut_level941 extends Tempting {
  /** The photo, pulled wide, and as it should be. */
  goddessFat = node();
  goddess = node();
  touchNode = node();
  print = node();
  magicMirror = node();
  private fat = 1;

  override onLoad(): void {
    super.onLoad();
    const { goddessFat, touchNode } = this;
    this.fat = goddessFat.scaleX;
    onPinch(touchNode, ratio => this.stretch(goddessFat.scaleX * ratio));
    touchNode.on('touch-move', event => this.push(event));
    onLift(touchNode, () => this.judge());
  }

  /** The side stays under the finger, and the other one comes to meet it. */
  private push({ touches, startLocation, delta }: TouchEvent): void {
    const { goddessFat, fat } = this;
    const half = goddessFat.width / 2;
    const from = this.node.pointFromWorld(startLocation).x - goddessFat.x;
    if (touches.length > 1 || Math.abs(from) < SIDE * half * fat) return;
    this.stretch(goddessFat.scaleX + (Math.sign(from) * delta.x) / half);
  }

  private stretch(wide: number): void {
    if (!this.open) return;
    const { goddessFat, magicMirror, fat } = this;
    goddessFat.scaleX = Math.min(WIDEST, wide);
    magicMirror.scaleX = 1 + fat - Math.max(1, goddessFat.scaleX);
    if (goddessFat.scaleX <= 1) this.solve(swap(goddessFat, this.goddess), wait(0.1));
  }

  private judge(): void {
    if (!this.open) return;
    const { scaleX } = this.goddessFat;
    const isSlimmer = scaleX < this.fat;
    const words = isSlimmer ? '再瘦一点！' : scaleX > this.fat ? '更胖了！' : '别戳我脸！';
    this.node.run(this.say(this.print, words));
    this.refuse({});
  }
}
