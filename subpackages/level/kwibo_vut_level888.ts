/** Who is the champion? Neither the mirror nor the phone, whatever they say: it is "you", and the word stands in the question. */
import { call, node, wait } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { reveal } from './kit/motions.ts';

export class kwibo_vut_level888 extends StateMachine {
  textNode = node();
  redCircleNode = node();

  onText(): void {
    if (!this.open) return;
    const { textNode: word, redCircleNode: circle } = this;
    circle.position = word.position;
    // Its neighbours make room for the ring.
    this.title.text = this.title.text.replace(/ {2,}/, '$&$&');
    this.solve(call(this.click), reveal(circle), wait(0.5));
  }
}
