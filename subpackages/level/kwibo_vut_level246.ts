/** What makes her run after him? Her own bag in his hand. Both run out on the right, and round the world: she by car. */
import { type Action, moveBy, type Node, node, vec, view, wait } from '../../engine/index.ts';
import { Chase } from './kit/chase.ts';

/** Seconds in which each comes in again from the left, and by how much she is behind. */
const LAP = 0.8;
const BEHIND = 0.3;

export class kwibo_vut_level246 extends Chase {
  /** The ring that he holds. */
  diamondNode = node();

  /** Whoever brings him to the bag has the right idea, only the wrong way round. */
  override pulledAt(thing: Node): void {
    if (thing !== this.boy1) super.pulledAt(thing);
    else if (this.open) this.node.run(this.say(thing, '空着手，她不追！'));
  }

  /** Off he goes, and puts his ring away. */
  protected override solve(...story: Action[]): void {
    this.diamondNode.active = false;
    super.solve(...story);
  }

  protected override ending(): void {
    const comeRound = (runner: Node, after: number) =>
      runner.run(moveBy(0, vec(-2 * view.width)), wait(after), moveBy(LAP, vec(view.width)));
    comeRound(this.boy2, 0);
    comeRound(this.girl2, BEHIND);
    super.ending();
  }
}
