/**
 * Where is the prince's white horse? Not the one on the pole, which takes coins: his has rubbed itself on a fresh fence.
 * Rub the stripes off the zebra.
 */
import type { Node } from '../../engine/index.ts';
import type { Grip } from './frame/TouchSetup.ts';
import { RubFirst } from './kit/rub.ts';

export class kwibo_vut_level908 extends RubFirst {
  override movable = 0;
  override targets = 0;

  protected override get layer() {
    return this.bagArray[0].children[0];
  }

  /** A stroke that ends too early is no answer. */
  protected override setUpTouch(piece: Node, index: number, grip: Grip): void {
    super.setUpTouch(piece, index, {
      ...grip,
      lifted: (tapped, event) => {
        if (tapped || this.finished) grip.lifted!(tapped, event);
        else this.node.run(this.say(piece, '别停！'));
      },
    });
  }

  protected override rub(): void {
    super.rub();
    this.react({ target: this.layer });
  }
}
