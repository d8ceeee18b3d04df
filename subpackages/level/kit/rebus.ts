/** A word to read out of a picture, and to type. Things in the picture answer to a touch, and traps among them get a cross. */
import { bus, type TouchEvent } from '../../../engine/index.ts';
import { AnswerBox } from './answerBox.ts';
import { asideOf, wrongMark } from './marks.ts';

export class Rebus extends AnswerBox {
  /** In every frame the game hears whether the player is typing: this word with "Show" or "Hide". */
  typing = 'input';
  /** The cross for traps. */
  wrongNode1 = wrongMark();

  override update(dt: number): void {
    super.update(dt);
    bus.emit(this.typing + (this.box.isFocused ? 'Show' : 'Hide'));
  }

  playFalseAction({ target }: TouchEvent): void {
    if (!this.open) return;
    this.wrongNode1.position = this.node.placeOf(target).plus(asideOf(target, this.node));
    this.refuse(this.wrongNode1, target);
  }
}
