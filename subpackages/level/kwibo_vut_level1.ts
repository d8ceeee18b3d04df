/** Five animals with numbers, and a caterpillar behind a 1. Its body is four noughts: tap it, it is worth ten thousand. */
import { node } from '../../engine/index.ts';
import { lateTips } from './frame/Level.ts';
import { ShownLock } from './kit/hand.ts';

export class kwibo_vut_level1 extends ShownLock {
  override right = 6;
  override tips = lateTips;
  numNode = node();

  protected override get shownNode() {
    return this.numNode;
  }
}
