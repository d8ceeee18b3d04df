/** Something is too much for the seaside: not the princess's coat, but the word in the question. Drag it off the screen. */
import { call, node, type TouchEvent, view, wait } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { conceal } from './kit/motions.ts';
import { band, bounded } from './kit/ways.ts';

/** No finger leaves the screen: one that comes as near to its side as this has done enough, in units. */
const EDGE = 10;

export class kwibo_vut_level882 extends StateMachine {
  override way = bounded;
  clothesNode = node();
  trashCanNode = node();
  /** The word. */
  textNode = node();

  override onLoad(): void {
    super.onLoad();
    this.draggable(this.clothesNode);
    this.draggable(this.textNode, () => this.putDown(), { way: band(-400, 500), moved: event => this.leave(event) });
  }

  private leave({ location }: TouchEvent): void {
    const { node, textNode: word } = this;
    const out = Math.max(Math.abs(word.x), Math.abs(node.pointFromWorld(location).x) + EDGE);
    if (out > view.width / 2) this.solve(conceal(word), call(this.click), wait(0.2));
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
