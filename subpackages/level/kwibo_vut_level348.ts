/** A piggy bank swears that it is empty. Shake the phone, as everybody would to hear if that is true: out comes the money. */
import { type Node, node, wait } from '../../engine/index.ts';
import { ClickScene } from './frame/ClickEvent.ts';
import { watchShaken } from './kit/gestures.ts';
import type { Answer } from './kit/marks.ts';
import { swap } from './kit/motions.ts';

export class kwibo_vut_level348 extends ClickScene {
  override back = 0;
  override crossAfter = 0.1;
  pig = node();
  pigMoney = node();
  /** Whether a finger has shaken it. */
  private isShaken = watchShaken([]);

  override onLoad(): void {
    super.onLoad();
    this.isShaken = watchShaken([this.pig]);
    this.onPose('SHAKE', 0.2, () => this.solve(swap(this.pig, this.pigMoney), wait(1)));
    this.shortcut(() => {
      this.pose!.held = true;
    });
  }

  override onWrong(answer: Answer): void {
    if (this.isShaken(answer.target)) this.pulledAt(this.pig);
    else super.onWrong(answer);
  }

  /** Shaking is right, but a finger is too weak. */
  override pulledAt(thing: Node): void {
    if (thing !== this.pig) super.pulledAt(thing);
    else if (this.open) this.refused(undefined, '= shaken');
  }
}
