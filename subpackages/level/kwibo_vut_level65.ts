/**
 * Seven pairs of eyes in the dark, and all of them mew. One pair is round: that is a mouse with a cat's ears. After the
 * first wrong number it squeaks, and the cats look at it.
 */
import { forever, type Node, nodes, scaleTo, wait } from '../../engine/index.ts';
import { TrapCounter } from './kit/counter.ts';

const SHUT = scaleTo(0.08, 1, undefined, 0.1);
const OPEN = scaleTo(0.08, 1);

export class kwibo_vut_level65 extends TrapCounter {
  override number = '6';
  eyesNode = nodes(7);

  override onLoad(): void {
    this.eyesNode.forEach((eyes, i) => {
      eyes.run(forever(wait(1.5 + i * 0.7), SHUT, OPEN, wait(2.4)));
    });
  }

  /** All of them blink at a wrong number. */
  protected override refused(thing?: Node): void {
    super.refused(thing);
    if (!thing) for (const eyes of this.eyesNode) eyes.run(SHUT, wait(0.25), OPEN);
  }
}
