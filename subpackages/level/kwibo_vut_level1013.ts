/**
 * A kitten hides in a vase, and a lens shows it. It counts when the lens is tapped there; whoever has seen the kitten and
 * taps the vase itself is asked to bring the lens.
 */
import { node } from '../../engine/index.ts';
import { Lens } from './kit/lens.ts';
import type { Answer } from './kit/marks.ts';
import { isNear } from './kit/places.ts';

/** The kitten is seen when the middle of the lens comes so near, in units. */
const SEEN = 110;

export class kwibo_vut_level1013 extends Lens {
  vase = node();
  /** The kitten as the lens shows it, after the first wrong answer. */
  warm = node();
  private isSeen = false;

  override onLoad(): void {
    super.onLoad();
    const [middle, kitten] = this.bagArray.slice(-2);
    this.bagArray[0].on('touch-move', () => {
      this.isSeen ||= this.warm.active && isNear(middle, kitten, SEEN);
    });
  }

  protected override refuse(answer: Answer): void {
    const { vase, bagArray } = this;
    const isIt = answer.target === vase || answer.target === bagArray.at(-1);
    if (this.isSeen && isIt) this.node.run(this.say(vase, '拿圆镜来点我！'));
    else super.refuse(answer);
  }
}
