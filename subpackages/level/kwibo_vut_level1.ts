/** Six animals with numbers: the bigger the animal, the smaller its number. Tap the biggest number. */
import { node } from '../../engine/index.ts';
import { lateTips } from './frame/Level.ts';
import { ShownLock } from './kit/hand.ts';

export class kwibo_vut_level1 extends ShownLock {
  override right = 6;
  override tips = lateTips;
  numNode = node();

  protected override get answerNode() {
    return this.numNode;
  }
}
