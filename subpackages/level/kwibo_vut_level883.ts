/** The coat is a surprise, but the question tells of it. Hang the coat over the word before the princess reads it. */
import { call, moveTo, node, wait } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { onHold } from './kit/gestures.ts';
import { conceal, on } from './kit/motions.ts';
import { bounded } from './kit/ways.ts';

export class kwibo_vut_level883 extends StateMachine {
  override way = bounded;
  clothesNode = node();
  trashCanNode = node();
  /** The word. */
  textNode = node();

  override onLoad(): void {
    super.onLoad();
    this.draggable(this.clothesNode, () => this.putDown());
    onHold(this.textNode, { seconds: 0.5, while: () => this.open, done: () => this.refused(undefined, '= covered') });
  }

  private putDown(): void {
    const { clothesNode: coat, textNode: word } = this;
    if (this.isOn(coat, this.trashCanNode)) {
      this.miss(coat);
      this.refuse({ target: coat }, 'thing');
    } else if (this.isOn(coat, word)) {
      this.solve(call(this.click), on(coat, moveTo(0.1, word.position)), conceal(word), wait(0.4));
    } else this.react({ target: coat });
  }
}
