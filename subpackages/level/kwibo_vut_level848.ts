/** A cat beside a torn sofa says that it was not the cat. Rub the "not" out of what it says. */
import { type Node, vec } from '../../engine/index.ts';
import type { Grip } from './frame/TouchSetup.ts';
import { FirstCounts } from './kit/firstCounts.ts';

/** What a move of the finger takes off the word, of 255. */
const STEP = 5;

export class kwibo_vut_level848 extends FirstCounts {
  override rightAt = vec(213, 277);
  override videoItem = 2;

  /** The word stays where it is; each move over it takes a little off. */
  protected override setUpTouch(piece: Node, index: number, grip: Grip): void {
    const moved = () => {
      piece.opacity -= STEP;
      this.finished = piece.opacity === 0;
    };
    super.setUpTouch(piece, index, index ? grip : { ...grip, way: undefined, moved });
  }
}
