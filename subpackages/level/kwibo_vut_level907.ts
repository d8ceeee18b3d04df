/** What makes a mother run after her son? The red envelope; and who has it when they come back? */
import { type Action, moveTo, node, show, vec, wait } from '../../engine/index.ts';
import { Chase } from './kit/chase.ts';
import { growsPressed } from './kit/gestures.ts';
import { on } from './kit/motions.ts';

/** Seconds until both are out of sight. */
const AWAY = 2.1;

export class kwibo_vut_level907 extends Chase {
  /** The two on their way back. */
  backNode = node();

  override onLoad(): void {
    super.onLoad();
    for (const gift of [this.redBag, ...this.decoys]) growsPressed(gift);
    for (const person of [this.boy1, this.girl1]) growsPressed(person, person, () => !this.solved);
  }

  protected override solve(...story: Action[]): void {
    super.solve(...story);
    this.node.run(wait(AWAY), on(this.backNode, show(), moveTo(1, vec())));
  }
}
