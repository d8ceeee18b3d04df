/** She waits for him, and he for her. Push the scene to the right: her little brother plays the ghost there, and sends her flying. */
import { bezierTo, call, node, vec, wait } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { hops, on, pulses, swap } from './kit/motions.ts';
import { pannable } from './kit/pan.ts';
import { bounded } from './kit/ways.ts';

/** How far the scene can be pushed, in units. */
const FAR = 187;
/** Seconds after which one hears him giggle, again and again. */
const GIGGLE = 6;

export class kwibo_vut_level885 extends StateMachine {
  override way = bounded;
  screamingAudio = 'kwibo_vut_whoosh';
  touchNode = node();
  /** The scene. */
  content = node();
  /** The princess, and in flight. */
  girlNode1 = node();
  girlNode2 = node();
  boyNode = node();
  /** The two together. */
  endNode = node();
  /** The brother, and with his arms in the air. */
  childNode1 = node();
  childNode2 = node();
  flowerNode = node();
  cakeNode = node();

  override onLoad(): void {
    super.onLoad();
    pannable(this.touchNode, this.content, { left: 0, right: FAR, while: () => this.open });
    for (const piece of [this.flowerNode, this.cakeNode]) this.draggable(piece);
    this.poll(GIGGLE, () => this.open && this.node.run(this.say(this.childNode1, '嘿嘿……')));
  }

  onBoy(): void {
    if (!this.open) return;
    const { girlNode1, girlNode2: girl, boyNode: boy, childNode1, childNode2 } = this;
    const from = girl.position;
    const over = vec(boy.x - from.x, boy.y + 100);
    this.click();
    this.solve(
      swap(childNode1, childNode2),
      this.say(childNode2, '哇！'),
      on(childNode2, pulses(1, 0.1)),
      wait(0.3),
      swap(girlNode1, girl),
      this.sound(this.screamingAudio),
      on(girl, hops(2, 50, 0.2), bezierTo(0.2, from, over, boy.position)),
      call(this.click),
      swap([girl, boy], this.endNode),
      wait(1),
    );
  }
}
