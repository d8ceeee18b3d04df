/** The lift is out of order and its buttons do nothing. But the question has a lift too: drag the word to the top floor. */
import { node, part } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';
import { isTap, onLift } from './kit/gestures.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { meet } from './kit/places.ts';

export class kwibo_vut_level42 extends SingleLock {
  textNode = part(kwibo_vut_TouchDragger);
  /** As high as the top floor. */
  posNode = node();
  /** Of the lift that is out of order. */
  doorNode = node();

  override onLoad(): void {
    const { textNode: word, posNode: top } = this;
    onLift(word.node, touch => {
      // Tapped, or taken to where the old lift is.
      if (isTap(touch) || meet(word.node, this.doorNode)) this.react({ target: word.node });
    });
    this.goal(
      () => !word.getMoveState() && word.node.y >= top.y,
      () => {
        word.stopMove();
        word.node.y = top.y;
      },
    );
  }
}
