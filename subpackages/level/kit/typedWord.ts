/**
 * A word that a picture shows, to type and to hand in with OK. Whoever taps the picture gets a cross, too, and with each
 * cross goes what was in the box. The template uses the piece "wordPanel".
 */
import { bus, EditBox, madeNode, type Node, node, vec } from '../../../engine/index.ts';
import { TouchSetup } from '../frame/TouchSetup.ts';
import type { Answer } from './marks.ts';

export class TypedWord extends TouchSetup {
  override rightAt = vec(120, -210);
  override finished = true;
  /** The word; white space around it does not matter. */
  answer = '';
  /** Most characters that the box takes. */
  longest = 8;
  inputNode = madeNode(({ root }) => root.find('editBox')!);
  /** Invites to type while nothing stands in the box. */
  inputBgNode = node();
  private box!: EditBox;
  /** What the player typed last; a cross empties the box, and OK judges this all the same. */
  private inputString = '';
  private refusedText = '';

  override onLoad(): void {
    this.box = this.inputNode.addComponent(EditBox, box => {
      box.maxLength = this.longest;
      box.onChanged = text => this.edit(text);
    });
    this.shortcut(() => {
      this.box.text = this.answer;
      this.edit(this.answer);
      this.sureBtn();
    });
  }

  edit(text: string): void {
    this.inputString = text;
  }

  /** In every frame the game hears whether the player is typing. */
  override update(dt: number): void {
    if (!this.solved) {
      const { isFocused, text } = this.box;
      this.inputBgNode.active = !isFocused && !text;
      bus.emit(isFocused ? 'inputShow' : 'inputHide');
    }
    super.update(dt);
  }

  sureBtn(): void {
    this.play(this.btnAudio);
    this.onBtn({ target: this.inputBgNode }, this.inputString.trim() === this.answer ? this.right : 1);
  }

  protected override refuse(answer: Answer): void {
    this.refusedText = this.box.text;
    super.refuse(answer);
  }

  /** The stage can answer to a certain wrong word, which "acts" lists as "= 北京". */
  protected override refused(thing?: Node): void {
    super.refused(thing === this.inputBgNode ? undefined : thing, `= ${this.inputString.trim()}`);
  }

  /** What the player has typed in the meantime stays. */
  protected override tryAgain(): void {
    if (this.box.text === this.refusedText) this.box.text = '';
  }
}
