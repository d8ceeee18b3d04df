/**
 * A rabbit hides in one of three snowmen, and a lens shows in which. It counts when the lens is tapped there; whoever has
 * seen the rabbit and taps the snowman itself is asked to bring the lens.
 */
import { node } from '../../engine/index.ts';
import { Lens } from './kit/lens.ts';
import type { Answer } from './kit/marks.ts';
import { isNear } from './kit/places.ts';

/** The rabbit is seen when the middle of the lens comes so near, in units. */
const SEEN = 110;

export class kwibo_vut_level1012 extends Lens {
  /** Where the rabbit hides. */
  snowman3 = node();
  private isSeen = false;

  override onLoad(): void {
    super.onLoad();
    const [middle, rabbit] = this.bagArray.slice(-2);
    this.bagArray[0].on('touch-move', () => {
      this.isSeen ||= isNear(middle, rabbit, SEEN);
    });
  }

  protected override refuse(answer: Answer): void {
    const { snowman3: snowman, bagArray } = this;
    const isIt = answer.target === snowman || answer.target === bagArray.at(-1);
    if (this.isSeen && isIt) this.node.run(this.say(snowman, '把圆镜拿来再点！'));
    else super.refuse(answer);
  }
}
