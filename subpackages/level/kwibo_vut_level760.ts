/** A giraffe whose head is out of sight. Put the melon on its hoof, like its parcels: it bends down, and can be fed. */
import { call, node, wait } from '../../engine/index.ts';
import { drop, StateMachine } from './frame/StateMachine.ts';
import { swap } from './kit/motions.ts';

export class kwibo_vut_level760 extends StateMachine {
  /** Upright, and bent down. */
  giraffeNode1 = node();
  giraffeNode2 = node();
  legNode = node();
  mouthNode = node();
  /** Where its voice comes from. */
  aboveNode = node();
  /** The melon as a whole, the slice to feed, and the melon that has cracked on the hoof. */
  watermelonNode1 = node();
  watermelonNode2 = node();
  watermelonNode3 = node();

  protected override steps() {
    const { watermelonNode1: melon, watermelonNode2: slice, watermelonNode3: cracked } = this;
    return [
      drop(
        melon,
        this.legNode,
        swap(melon, cracked),
        this.say(this.aboveNode, '咚？快递到了！'),
        wait(1),
        call(this.click),
        swap([this.giraffeNode1, cracked], [this.giraffeNode2, slice]),
      ),
      drop(slice, this.mouthNode),
    ];
  }
}
