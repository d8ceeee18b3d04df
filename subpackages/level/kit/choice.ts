/** Tap the right one. A single cross goes to whatever was wrong, and when it is gone everything can be tapped again. */
import { FlagLock } from '../frame/FlagLock.ts';
import { type Answer, wrongMarks } from './marks.ts';

export class Choice extends FlagLock {
  override wrongNode = wrongMarks<Choice>(level => [level.node]);

  protected override refuse(code: number, answer?: Answer): void {
    if (this.crossed.has(code)) return;
    const [cross] = this.wrongNode;
    const thing = answer?.target;
    if (this.crossOn === 'finger') this.putUnder(cross, answer);
    else if (thing) cross.position = this.node.placeOf(thing);
    this.crossed.add(code);
    this.refused(thing);
    this.showWrong(cross, () => this.crossed.clear());
  }
}
