/** The emperor's chopsticks make a character, but three have rolled off: 呈. When it is typed they glide home. */
import { moveTo, nodes, rotateTo, together, vec } from '../../engine/index.ts';
import { Rebus } from './kit/answerBox.ts';

const GLIDE = 0.5;

export class kwibo_vut_level186 extends Rebus {
  /** The strokes of the mouth: left, top, bottom, right. */
  imgNode = nodes(4);

  protected override solve(): void {
    const [left, top, , right] = this.imgNode;
    this.solved = true;
    this.endWays(left);
    left.run(moveTo(GLIDE, vec(-77, 131)));
    top.run(moveTo(GLIDE, vec(-6, 128)));
    right.run(together(rotateTo(GLIDE, -90), moveTo(GLIDE, vec(120, 76))));
    this.scheduleOnce(() => this.showRight(), 1);
  }
}
