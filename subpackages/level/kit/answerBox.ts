/** A word to type into a box and to hand in with OK. The template uses the piece "answerBox". */
import { bus, EditBox, madeNode, type Node, node, type TouchEvent } from '../../../engine/index.ts';
import { SingleLock } from '../frame/FlagLock.ts';
import { rightMark, wrongMark } from './marks.ts';

export class AnswerBox extends SingleLock {
  /** All ways of writing the answer; white space around them does not matter. */
  answers: string[] = [];
  /** Most characters that the box takes. */
  longest = 8;
  inputNode = madeNode(({ root }) => root.find('editBox')!);
  /** Invites to type while nothing stands in the box. */
  inputBgNode = node();
  override rightNode = rightMark(level => level.node.find('okBtn'));
  override wrongNode = wrongMark<AnswerBox>(level => level.node.find('editBox')!);
  protected box!: EditBox;
  /** What the player has typed. */
  private inputString = '';

  override onLoad(): void {
    this.box = this.inputNode.addComponent(EditBox, box => {
      box.maxLength = this.longest;
      box.onChanged = text => this.edit(text);
    });
  }

  edit(text: string): void {
    this.inputString = text;
  }

  override update(dt: number): void {
    this.inputBgNode.active = !this.box.isFocused && !this.box.text;
    super.update(dt);
  }

  /** The stage can answer to a certain wrong word, which "acts" lists as "= 北京". */
  protected override refused(thing?: Node): void {
    super.refused(thing, `= ${this.inputString.trim()}`);
  }

  protected override isRight(): boolean {
    return this.answers.includes(this.inputString.trim());
  }
}

/** A word to read out of a picture, and to type. Things in the picture answer to a touch, and traps among them get a cross. */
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
    this.wrongNode1.position = this.node.placeOf(target);
    this.refuse(this.wrongNode1, target);
  }
}
