/**
 * This mermaid craves dried fish. Catch one, dry it in the sun, and pull her costume off: there stands a dog, or so it says.
 * Feed it, and it is a cat.
 */
import { call, moveTo, node, vec } from '../../engine/index.ts';
import { act, drop, StateMachine } from './frame/StateMachine.ts';
import { onLift, watchHeld } from './kit/gestures.ts';
import { on, reveal, swap } from './kit/motions.ts';

/** Where the costume falls. */
const FLOOR = vec(170, -190);

export class kwibo_vut_level752 extends StateMachine {
  poolNode = node();
  sunNode = node();
  fishhookNode = node();
  fishNode = node();
  driedFishNode = node();
  /** The mermaid, and what she thinks of; then the cat, and the costumes over it. */
  girlNode = node();
  wish = node();
  girlNode1 = node();
  girlNode2 = node();
  dog = node();
  /** The costume on the cat, and on the floor. */
  worn = node();
  heap = node();
  endNode = node();
  /** Where her bubbles come from, so that they leave her thoughts in sight. */
  voice = node();
  /** The fish in the pool. */
  swimmer = node();

  protected override steps() {
    const { poolNode: pool, sunNode: sun, fishhookNode: hook, fishNode: fish, driedFishNode: dried } = this;
    const { girlNode: mermaid, girlNode1: cat, girlNode2: costume, endNode: end } = this;
    const dry = call(() => {
      dried.position = fish.position;
    });
    return [
      drop(hook, pool, call(this.click), swap([hook, this.swimmer], fish)),
      drop(fish, sun, call(this.click), dry, swap([fish, mermaid], [dried, cat, costume])),
      act(reveal(this.dog), on(costume, moveTo(0.2, FLOOR)), swap(this.worn, this.heap)),
      drop(dried, cat, swap([dried, cat, this.wish], end)),
    ];
  }

  /** The costume follows a finger while another holds the cat; one finger alone tears it off when it lets go. */
  override onLoad(): void {
    super.onLoad();
    const { girlNode1: cat, girlNode2: costume } = this;
    const isHeld = watchHeld(cat);
    costume.on('touch-move', ({ delta }) => {
      if (isHeld() && this.worn.active) costume.position = costume.position.plus(delta);
    });
    onLift(cat, () => this.dog.active && this.react({ target: cat }));
    onLift(costume, () => {
      if (this.take(2)) this.node.run(this.say(this.voice, '汪！\n我是小狗！', 1.2));
    });
  }
}
