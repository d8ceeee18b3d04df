/** She is not hungry, she says, but her stomach growls. Push the evening aside: there lies a chicken for the fire. */
import { call, fadeOut, node, repeat, wait } from '../../engine/index.ts';
import { drop } from './frame/StateMachine.ts';
import { hops, on, swap } from './kit/motions.ts';
import { Strip } from './kit/strip.ts';

export class kwibo_vut_level912 extends Strip {
  fireNode = node();
  /** Stands over the fire once there is something to roast. */
  spit = node();
  /** Raw and roasted. */
  chickenNode1 = node();
  chickenNode2 = node();
  /** Its pale skin, which the fire browns. */
  raw = node();
  /** She, shy and glad. */
  girlNode1 = node();
  girlNode2 = node();

  protected override steps() {
    const { chickenNode1, chickenNode2, fireNode, spit, girlNode1, girlNode2, raw } = this;
    return [
      drop(
        chickenNode1,
        fireNode,
        call(this.click),
        swap(chickenNode1, [chickenNode2, spit]),
        call(() => raw.run(fadeOut(0.8))),
        wait(0.2),
        swap(girlNode1, girlNode2),
        on(girlNode2, repeat(2, hops(1, 50, 0.1), call(this.click))),
        wait(0.2),
      ),
    ];
  }
}
