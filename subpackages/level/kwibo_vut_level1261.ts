/** A child wants a giraffe, and there are only two little stockings. Stretch one with two fingers; one alone pulls it long. */
import { ease, type Node, node, scaleTo, type TouchEvent } from '../../engine/index.ts';
import { Dialogue } from './frame/Dialogue.ts';
import { onLift } from './kit/gestures.ts';
import type { Answer } from './kit/marks.ts';
import { pinchable } from './kit/pinch.ts';

/** How large a stocking must be, compared with its first size. */
const LARGE = 1.9;
/** How far a single finger pulls it, compared with its length. */
const LONG = 1.8;

export class kwibo_vut_level1261 extends Dialogue {
  /** What the child wishes for. */
  m1 = node();
  /** The stockings, and what is in the other and in the one when it is large enough. */
  m2 = node();
  m3 = node();
  m4 = node();
  m5 = node();
  private isFilled = false;

  override onLoad(): void {
    super.onLoad();
    this.stretchable(this.m2, this.m5);
    this.stretchable(this.m3, this.m4);
    this.goal(() => this.isFilled, undefined, 0.4);
  }

  /** Once there is a giraffe in it, nobody asks for a larger stocking. */
  override react(answer: Answer): void {
    if (this.isFilled) return;
    const { target } = answer;
    // Two fingers have been at it already.
    if ((target === this.m2 || target === this.m3) && target.scale !== 1) this.refused(undefined, '= 大');
    else super.react(answer);
  }

  private stretchable(stocking: Node, gift: Node): void {
    const scaled = (scale: number) => {
      if (scale < LARGE) return;
      stocking.scale = LARGE;
      gift.active = true;
      this.isFilled = true;
      this.m1.scale = 1.5;
      this.m1.opacity = 126;
    };
    pinchable(stocking, { min: 0.4, max: 2, while: () => this.open, scaled });
    this.elastic(stocking);
  }

  /** One finger pulls the wool long, and it snaps back. */
  private elastic(stocking: Node): void {
    const [wool] = stocking.children;
    stocking.on('touch-move', ({ location, startLocation, touches }: TouchEvent) => {
      const pull = startLocation.y - location.y;
      wool.scaleY = touches.length > 1 ? 1 : Math.min(LONG, Math.max(1, 1 + pull / stocking.height));
    });
    onLift(stocking, () => wool.run(scaleTo(0.3, 1, ease.backOut)));
  }
}
