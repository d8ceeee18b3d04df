/** A sheep has eaten the grass and the soil of a lawn. What is left? 草坪 without 草 and 土 is 平. */
import { forever, node, rotateBy, wait } from '../../engine/index.ts';
import { Rebus } from './kit/answerBox.ts';
import { pulses } from './kit/motions.ts';

export class kwibo_vut_level111 extends Rebus {
  sheepNode = node();

  override onLoad(): void {
    super.onLoad();
    // It looks up at the sign, and swallows.
    this.sheepNode.run(forever(wait(2.5), rotateBy(0.3, 12), wait(0.4), pulses(2, 0.12, 1.06), rotateBy(0.3, -12)));
  }
}
