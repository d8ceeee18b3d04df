/** What makes a mother run after her son? No jewels: he gets the red envelope with the money for the shopping. */
import { Chase } from './kit/chase.ts';
import { growsPressed } from './kit/gestures.ts';

export class kwibo_vut_level907 extends Chase {
  override onLoad(): void {
    super.onLoad();
    for (const gift of [this.redBag, ...this.decoys]) growsPressed(gift);
    for (const person of [this.boy1, this.girl1]) growsPressed(person, person, () => !this.solved);
  }
}
