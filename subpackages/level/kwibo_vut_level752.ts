/**
 * This mermaid craves dried fish. Catch one, dry it in the sun, loosen her costume and feed her: she is a cat. What looks
 * out of the loose costume first is a dog: she wears that beneath it.
 */
import { call, moveBy, moveTo, type Node, node, rotateTo, together, vec } from '../../engine/index.ts';
import { act, drop, StateMachine } from './frame/StateMachine.ts';
import { onLift, watchHeld } from './kit/gestures.ts';
import { on, swap } from './kit/motions.ts';

/** So far from the cat the costume is off it, in units. */
const OFF = 150;
/** How far it hangs down once it is loose, and how askew. */
const SLIPS = vec(34, -62);
const LEANS = 13;
/** What she says as soon as there is something to eat. */
const TIGHT = '戏服太紧！\n拽松才能吃！';
/** Where it falls. */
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
  /** Who is in it, seen only once it is loose. */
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
      drop(fish, sun, call(this.click), dry, swap([fish, mermaid], [dried, cat, costume]), this.say(this.voice, TIGHT)),
      act(
        call(() => this.loosen()),
        this.say(this.voice, '戏服松了！\n快给我鱼干！'),
      ),
      drop(dried, cat, swap([dried, cat, this.wish], end)),
    ];
  }

  /** The costume follows a finger while another holds the cat; one finger alone only loosens it. */
  override onLoad(): void {
    super.onLoad();
    const { girlNode1: cat, girlNode2: costume } = this;
    const isHeld = watchHeld(cat);
    costume.on('touch-move', ({ delta }) => {
      if (!isHeld() || this.solved) return;
      this.dog.active = true;
      costume.position = costume.position.plus(delta);
      if (costume.position.distance(cat.position) > OFF) this.node.run(swap(this.worn, this.heap));
    });
    onLift(cat, () => (this.dog.active ? this.react({ target: cat }) : this.node.run(this.say(this.voice, TIGHT))));
    onLift(costume, () => this.take(2));
  }

  private loosen(): void {
    this.dog.active = true;
    this.worn.run(together(moveBy(0.2, SLIPS), rotateTo(0.2, LEANS)));
  }

  /** Once the costume is loose, the fish only has to come nearer. */
  protected override refused(thing?: Node): void {
    super.refused(thing === this.driedFishNode && this.state === 3 ? this.voice : thing);
  }

  /** Fed, it slips out of what it still wears. */
  protected override ending(): void {
    this.node.run(swap(this.worn, this.heap), on(this.girlNode2, moveTo(0.2, FLOOR)));
    super.ending();
  }
}
