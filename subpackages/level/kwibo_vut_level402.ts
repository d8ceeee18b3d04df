/**
 * A man with a head full of foam, and his water pipe lies in pieces. Turn them until the water comes down to him: it wakes
 * a cat that sleeps in the foam.
 */
import { node, nodes } from '../../engine/index.ts';
import { Pipes } from './kit/pipes.ts';

/** He has a new hairdo after so many turns. */
const STYLING = 2;
/** What he, and somebody in the foam, say to each: a cone, two ears, a mane. */
const WORDS = ['帅！', '喵？', '更帅！'];

export class kwibo_vut_level402 extends Pipes {
  override rightArray = [270, 90, 90, 0, 90, 180, 270, 90, 90];
  /** The foam on his head, in all its shapes. */
  foam = nodes();
  /** Where their words stand, beside the pipes. */
  voice = node();

  protected override turned(): void {
    if (this.turns % STYLING) return;
    const { foam } = this;
    const shape = (this.turns / STYLING) % foam.length;
    foam.forEach((one, i) => {
      one.active = i === shape;
    });
    this.node.run(this.say(this.voice, WORDS[shape], 0.6, 'right'));
  }
}
