/**
 * Pieces to drop on one another, of which the first is the answer and the last the place where it belongs. The first is
 * never wrong: anywhere else it only goes back.
 */
import { DropSetup } from '../frame/TouchSetup.ts';
import type { Answer } from './marks.ts';

export class FirstCounts extends DropSetup {
  override onBtn(answer: Answer, code: string | number): void {
    if (+code !== this.right || this.finished) super.onBtn(answer, code);
  }

  protected override dropped(index: number, hits: number[]): boolean {
    if (index === this.right) {
      this.finished ||= hits.includes(this.bagArray.length - 1);
      if (!this.finished) this.react({ target: this.bagArray[index] });
    }
    return hits.length > 0;
  }
}
