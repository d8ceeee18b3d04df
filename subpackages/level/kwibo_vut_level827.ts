/** A mermaid behind bars, and nobody has brought a key. The player has: drag the one in the bar at the top to the gate. */
import { call, node } from '../../engine/index.ts';
import { drop, StateMachine } from './frame/StateMachine.ts';
import { keyPlace } from './kit/keyBar.ts';
import { swap } from './kit/motions.ts';

export class kwibo_vut_level827 extends StateMachine {
  keyNode = node();
  /** The gate, shut and open. */
  doorNode = node();
  endNode = node();

  protected override steps() {
    const { keyNode: key, doorNode: door, endNode: open } = this;
    return [drop(key, door, call(this.click), swap([key, door], open))];
  }

  /** The key lies over the one in the bar of the game scene, which can be smaller than usual. */
  override onLoad(): void {
    const { keyNode: key } = this;
    this.fit(() => {
      key.position = keyPlace(this.node) ?? key.position;
      this.homes.set(key, key.position);
    });
    super.onLoad();
  }
}
