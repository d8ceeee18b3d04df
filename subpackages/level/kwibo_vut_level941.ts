/**
 * "The photo makes me look fat!" Pills and treadmills are no use to a photo: squeeze it together with two fingers. One finger
 * alone only pushes it away. What it loses, the mirror gains.
 */
import { moveTo, node, type TouchEvent, wait } from '../../engine/index.ts';
import { ClickScene } from './frame/ClickEvent.ts';
import { onLift } from './kit/gestures.ts';
import { swap } from './kit/motions.ts';
import { onPinch } from './kit/pinch.ts';

/** The photo cannot be pulled wider than this. */
const WIDEST = 2;
/** How far one finger pushes it to the side, and from where on it has pushed, in units. */
const AWAY = 30;
const PUSH = 20;

export class kwibo_vut_level941 extends ClickScene {
  /** The photo, pulled wide, and as it should be. */
  goddessFat = node();
  goddess = node();
  touchNode = node();
  print = node();
  magicMirror = node();
  private fat = 1;

  override onLoad(): void {
    super.onLoad();
    const { goddessFat, goddess, touchNode } = this;
    this.fat = goddessFat.scaleX;
    onPinch(touchNode, ratio => this.squeeze(ratio));
    touchNode.on('touch-move', ({ touches, delta }) => {
      if (touches.length === 1) goddessFat.x = Math.min(AWAY, Math.max(-AWAY, goddessFat.x + delta.x));
    });
    onLift(touchNode, event => {
      goddessFat.run(moveTo(0.1, goddess.position));
      this.judge(event);
    });
  }

  private squeeze(ratio: number): void {
    if (!this.open) return;
    const { goddessFat, magicMirror, fat } = this;
    goddessFat.scaleX = Math.min(WIDEST, goddessFat.scaleX * ratio);
    magicMirror.scaleX = 1 + fat - Math.max(1, goddessFat.scaleX);
    if (goddessFat.scaleX <= 1) this.solve(swap(goddessFat, this.goddess), wait(0.1));
  }

  private judge({ location, startLocation }: TouchEvent): void {
    if (!this.open) return;
    const { scaleX } = this.goddessFat;
    const tapped = location.distance(startLocation) <= PUSH;
    const untouched = tapped ? '别戳我脸！' : '光推一边，\n我会躲！';
    const words = scaleX < this.fat ? '再瘦一点！' : scaleX > this.fat ? '更胖了！' : untouched;
    this.node.run(this.say(this.print, words));
    this.refuse(tapped ? { location } : {});
  }
}
