/** A frozen computer. Push it aside and press the power button that it hides. */
import { node, scaleTo } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { dragWithin } from './kit/gestures.ts';

export class kwibo_vut_level38 extends Level {
  override hold = 1;
  computerNode = node();
  screenNode = node();

  override onLoad(): void {
    dragWithin(this.computerNode, { top: 190, bottom: -280, left: -150, right: 150 });
  }

  /** The power button. */
  onBtn(): void {
    if (this.solved) return;
    this.screenNode.run(scaleTo(0.2, 0));
    this.showRight();
  }
}
