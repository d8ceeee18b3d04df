/** Who is the champion? Neither the mirror nor the phone: it is "you", and the word stands in the question. */
import { call, moveTo, node, scaleTo, together, wait } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { reveal } from './kit/motions.ts';

export class kwibo_vut_level888 extends StateMachine {
  textNode = node();
  redCircleNode = node();
  /** What the word wears as the champion, where it comes down for its cup. */
  heroNode = node();

  onText(): void {
    if (!this.open) return;
    const { textNode: word, redCircleNode: circle } = this;
    circle.position = word.position;
    // Its neighbours make room for the ring.
    this.title.text = this.title.text.replace(/ {2,}/, '$&$&');
    this.solve(call(this.click), reveal(circle), wait(0.5));
  }

  protected override ending(): void {
    this.textNode.run(together(moveTo(0.25, this.heroNode.position), scaleTo(0.25, 4.6)));
    super.ending();
  }
}
