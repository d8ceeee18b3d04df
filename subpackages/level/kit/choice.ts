/** Tap the right one. A single cross goes to whatever was wrong, and when it is gone everything can be tapped again. */
import type { TouchEvent, Vec } from '../../../engine/index.ts';
import { FlagLock } from '../frame/FlagLock.ts';
import { asideOf, wrongMarks } from './marks.ts';

export class Choice extends FlagLock {
  override wrongNode = wrongMarks<Choice>(level => [level.node]);
  private tapped?: TouchEvent;

  override onBtn(event: TouchEvent | undefined, code: string | number): void {
    this.tapped = event;
    super.onBtn(event, code);
  }

  protected override refuse(code: number): void {
    if (this.crossed.has(code)) return;
    this.crossed.add(code);
    const [cross] = this.wrongNode;
    if (this.tapped) cross.position = this.crossAt(this.tapped);
    this.refused(this.tapped?.target);
    this.showWrong(cross, () => this.crossed.clear());
  }

  /** Where the cross goes. */
  protected crossAt({ target }: TouchEvent): Vec {
    return this.node.placeOf(target).plus(asideOf(target, this.node));
  }
}
