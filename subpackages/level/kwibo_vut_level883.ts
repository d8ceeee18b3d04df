/** The coat is a surprise, but the question tells of it. Hang the coat over the word before the princess reads it. */
import { call, moveTo, node, wait } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import type { Answer } from './kit/marks.ts';
import { conceal, on } from './kit/motions.ts';
import { playArea } from './kit/ways.ts';

export class kwibo_vut_level883 extends StateMachine {
  /** As far up as the question. */
  override way = playArea(-400, 430);
  clothesNode = node();
  trashCanNode = node();
  /** The word. */
  textNode = node();

  override onLoad(): void {
    super.onLoad();
    this.draggable(this.clothesNode, () => this.putDown());
  }

  private putDown(): void {
    const { clothesNode: coat, textNode: word } = this;
    if (this.isOn(coat, this.trashCanNode)) {
      this.miss(coat);
      this.refuse({ target: coat }, 'thing');
    } else if (this.isOn(coat, word)) {
      this.solve(call(this.click), on(coat, moveTo(0.1, word.position)), conceal(word), wait(0.4));
    }
  }

  /** The word stays where it is printed. */
  onClickWord(answer: Answer): void {
    this.onClick();
    this.react(answer);
  }
}
