/**
 * She waits for him, and he for her. Push the scene to the right: her little brother plays the ghost there, and sends her
 * flying.
 */
import { bezierTo, call, moveTo, node, vec, view, wait } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import type { Answer } from './kit/marks.ts';
import { hops, on, pulses, swap } from './kit/motions.ts';
import { pannable } from './kit/pan.ts';
import { bounded } from './kit/ways.ts';

/** Where the scene shows all three, as its x. */
const WHOLE = 187;
/** From here on it shows more of the brother than the hem of his sheet. */
const FOUND = 50;

export class kwibo_vut_level885 extends StateMachine {
  override way = bounded;
  screamingAudio = 'kwibo_vut_scream';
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
    pannable(this.touchNode, this.content, { left: 0, right: view.width / 4, while: () => this.open });
    for (const piece of [this.flowerNode, this.cakeNode]) this.draggable(piece);
    // He can be pulled at, too: it moves the scene, not him.
    const { childNode1: brother } = this;
    brother.on('touch-cancel', () => this.react({ target: brother }));
  }

  /** Before the scene was pushed only the hem of his sheet can be seen, and he pulls it away. */
  onHem(answer: Answer): void {
    if (this.content.x < FOUND) this.react(answer);
    else this.onBoy();
  }

  onBoy(): void {
    if (!this.open) return;
    const { girlNode1, girlNode2: girl, boyNode: boy, childNode1, childNode2 } = this;
    const from = girl.position;
    const over = vec(boy.x - from.x, boy.y + 100);
    this.click();
    this.content.run(moveTo(0.2, vec(WHOLE)));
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
