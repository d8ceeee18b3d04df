/** Where is the prince's white horse? It leant against the fence, which is freshly painted: rub the stripes off the zebra. */
import type { Node } from '../../engine/index.ts';
import { DropSetup, type Grip } from './frame/TouchSetup.ts';

/** What a move of the finger takes off the paint, of 255. */
const STEP = 5;

export class kwibo_vut_level908 extends DropSetup {
  override right = 0;
  override movable = 0;
  override targets = 0;

  protected override setUpTouch(piece: Node, index: number, grip: Grip): void {
    const [paint] = piece.children;
    const rub = () => {
      paint.opacity -= STEP;
      this.finished ||= paint.opacity === 0;
      this.react({ target: piece });
    };
    super.setUpTouch(piece, index, index ? grip : { ...grip, moved: rub });
  }
}
