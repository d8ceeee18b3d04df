/** When the elephant comes, tap "一下", says the question, and the board says not to touch the animals. So tap those words. */
import { forever, node, type Run, wait } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { swap } from './kit/motions.ts';

/** So many seconds before the elephant comes the giraffe says so. */
const SOON = 0.8;

export class kwibo_vut_level291 extends ClickEvent {
  override hold = 0.9;
  /** On an animal that leaves, a cross would wait until it comes back. */
  override crossOn: ClickEvent['crossOn'] = 'screen';
  girraff = node();
  elephant = node();
  /** The ring round the words, unseen until they were tapped in time. */
  redString = node();
  private turns!: Run;

  override onLoad(): void {
    super.onLoad();
    const { girraff, elephant } = this;
    const visit = [swap(girraff, elephant), wait(1), swap(elephant, girraff)];
    const turn = (seconds: number) => [wait(seconds - SOON), this.say(girraff, '它来了！', SOON), wait(SOON)];
    const late = [wait(1), this.say(girraff, '大象在打扮……', 2)];
    this.turns = this.node.run(...late, ...turn(4), forever(...visit, ...turn(3)));
  }

  onWords(): void {
    if (!this.open) return;
    if (!this.elephant.active) {
      this.refuse({ target: this.redString });
      return;
    }
    this.turns.stop();
    this.redString.opacity = 255;
    this.solve();
  }
}
