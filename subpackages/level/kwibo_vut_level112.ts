/** Four animals queue for single shoes: how many does each need? The old ant's walking stick wants one too: 2784. */
import type { TouchEvent } from '../../engine/index.ts';
import { Rebus } from './kit/answerBox.ts';

export class kwibo_vut_level112 extends Rebus {
  override onLoad(): void {
    super.onLoad();
    this.box.kind = 'number';
  }

  /** Nobody helps himself from the shelf. */
  imageBtn(event: TouchEvent): void {
    this.playFalseAction(event);
  }
}
