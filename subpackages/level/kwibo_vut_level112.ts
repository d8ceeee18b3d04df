/** Four numbers are washed out of the turtle's diary. Each line holds a saying that knows its number: 2784. */
import type { TouchEvent } from '../../engine/index.ts';
import { Rebus } from './kit/answerBox.ts';

export class kwibo_vut_level112 extends Rebus {
  override onLoad(): void {
    super.onLoad();
    this.box.kind = 'number';
  }

  /** The judge is not to be disturbed. */
  imageBtn(event: TouchEvent): void {
    this.playFalseAction(event);
  }
}
