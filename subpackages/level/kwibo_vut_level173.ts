/**
 * A genie grants three wishes, and the sign allows a single press. It does not say of how many buttons: hold all three at
 * once.
 */
import { type Node, node } from '../../engine/index.ts';
import { HeldTogether } from './kit/held.ts';

/** Who presses another button within so many seconds wants them all. */
const SOON = 1.5;
/** Somebody counts the presses. */
const COUNTED = ['这是按两次！', '这是按三次！'];

export class kwibo_vut_level173 extends HeldTogether {
  override looks = 0.01;
  genieNode = node();
  private pressed: Node[] = [];
  private last = 0;
  /** Two fingers were down together. */
  private hadTwo = false;

  protected override refused(wish?: Node): void {
    if (this.time - this.last > SOON) {
      this.pressed = [];
      this.hadTwo = false;
    }
    this.last = this.time;
    this.hadTwo ||= this.held.size > 0;
    if (wish && !this.pressed.includes(wish)) this.pressed.push(wish);
    const { length } = this.pressed;
    if (this.hadTwo) super.refused(undefined, '= two');
    else if (length < 2) super.refused(wish);
    else this.node.run(this.say(this.genieNode, COUNTED[length - 2]));
  }
}
