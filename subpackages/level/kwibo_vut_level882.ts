/** Something is too much for the seaside: not the princess's coat, but the word in the question. Drag it off the screen. */
import { call, node, type TouchEvent, view, wait } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { conceal } from './kit/motions.ts';
import { isAtSide } from './kit/places.ts';
import { band, bounded } from './kit/ways.ts';

export class kwibo_vut_level882 extends StateMachine {
  override way = bounded;
  clothesNode = node();
  trashCanNode = node();
  /** The word. */
  textNode = node();

  override onLoad(): void {
    super.onLoad();
    // The word stays in sight when it lies on the coat.
    this.draggable(this.clothesNode, undefined, { staysBeneath: true });
    this.draggable(this.textNode, () => this.putDown(), { way: band(-400, 500), moved: event => this.leave(event) });
  }

  private leave({ location }: TouchEvent): void {
    const { textNode: word } = this;
    if (Math.abs(word.x) > view.width / 2 || isAtSide(location)) this.solve(conceal(word), call(this.click), wait(0.2));
  }

  /** The bin spits it out; anywhere else it lies where it is, and she points the way. */
  private putDown(): void {
    const { textNode: word } = this;
    if (this.isOn(word, this.trashCanNode)) {
      this.miss(word);
      this.refuse({ target: word }, 'thing');
    } else this.react({ target: word });
  }
}
