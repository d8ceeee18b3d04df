/** Fruit to be tapped from small to large. The banana has a zip, and whoever pulls it sees that it is a carrot. */
import { type Node, node, type TouchEvent } from '../../engine/index.ts';
import { InOrder } from './kit/order.ts';

/** A finger that went farther than this has pulled the zip, in units. */
const PULL = 40;

export class kwibo_vut_level150 extends InOrder {
  override order = [1, 2, 3];
  override judgesItself = false;
  carrotNode = node();
  costumeNode = node();

  override onBtn(event: TouchEvent, code: string): void {
    const { target, location, startLocation } = event;
    // The zip answers in place of the banana, which counts as tapped all the same.
    if (target === this.carrotNode && location?.distance(startLocation) > PULL) event.target = this.costumeNode;
    super.onBtn(event, code);
  }

  override pulledAt(thing: Node): void {
    if (this.open) super.pulledAt(thing === this.carrotNode ? this.costumeNode : thing);
  }
}
