/**
 * This mermaid craves dried fish. Catch one, dry it in the sun and feed her: the costume slips off a cat. Whoever pulls it off
 * first finds a dog, for as long as there is no fish.
 */
import { call, moveTo, type Node, node, vec } from '../../engine/index.ts';
import { act, drop, StateMachine } from './frame/StateMachine.ts';
import { onLift, watchHeld } from './kit/gestures.ts';
import { on, reveal, swap } from './kit/motions.ts';

/** Where the costume falls. */
const FLOOR = vec(170, -190);
/** How far the tail can be pulled, in units. */
const STRETCH = 50;

export class kwibo_vut_level752 extends StateMachine {
  poolNode = node();
  sunNode = node();
  fishhookNode = node();
  fishNode = node();
  driedFishNode = node();
  /** The mermaid, the tail that peeks out, and the fish that she thinks of; then the cat, and the costumes over it. */
  girlNode = node();
  peek = node();
  wish = node();
  dream = node();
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
    onLift(costume, () => {
      if (this.take(2)) this.node.run(this.say(this.voice, '汪！\n我是小狗！', 1.2));
    });
    this.letTry();
  }

  /** At the smell of dried fish the costume slips off by itself. */
  protected override dropped(piece: Node): void {
    if (piece === this.driedFishNode && this.isOn(piece, this.girlNode1)) this.take(2);
    super.dropped(piece);
  }

  /** What can be moved in vain: the mermaid, her tail, and the fish in her thoughts. */
  private letTry(): void {
    const { girlNode: mermaid, peek: tail, wish, dream } = this;
    const judge = (tapped: boolean) => {
      if (tapped) this.refuse({ target: mermaid });
      this.miss(mermaid);
    };
    this.draggable(mermaid, judge);
    const root = tail.position;
    this.draggable(tail, () => this.miss(tail), {
      way: (to, from) => (to.distance(root) < STRETCH ? to : from),
      // It stays behind her.
      taken: () => {
        tail.siblingIndex = 0;
      },
    });
    this.draggable(dream, () => this.miss(dream), { taken: () => wish.toFront() });
  }
}
