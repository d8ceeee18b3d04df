/** A word to guess from a picture, where the stage can answer to a certain wrong one: "acts" lists it as "= 北京". */
import { EditBox, type Node } from '../../../engine/index.ts';
import { TypedWord } from './typedWord.ts';

export class Guess extends TypedWord {
  protected override refused(thing?: Node): void {
    const typed = this.inputNode.get(EditBox)!.text.trim();
    super.refused(thing === this.inputBgNode ? undefined : thing, `= ${typed}`);
  }
}
