/** A mermaid behind bars, and nobody has brought a key. The player has: drag the one in the bar at the top to the gate. */
import { call, node, type TouchEvent } from '../../engine/index.ts';
import { drop, StateMachine } from './frame/StateMachine.ts';
import { keyPlace } from './kit/keyBar.ts';
import { swap } from './kit/motions.ts';

/** A finger that has gone further than this drags the key from its button, in units. */
const PULL = 40;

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
    this.keyNode.position = keyPlace(this.node) ?? this.keyNode.position;
    super.onLoad();
    this.lendKey();
  }

  /** The button that gives keys shows one too: whoever drags that has the key in hand. */
  private lendKey(): void {
    const { keyNode: key } = this;
    const button = this.node.parent?.parent?.find('getKeyBtn');
    if (!button) return;
    let taken = false;
    const follow = ({ location, startLocation }: TouchEvent) => {
      taken ||= this.open && location.distance(startLocation) > PULL;
      if (taken && this.open) key.position = this.node.pointFromWorld(location);
    };
    const letGo = () => {
      if (taken && this.open) this.dropped(key);
      taken = false;
    };
    button.on('touch-move', follow, this);
    button.on('touch-end', letGo, this);
    button.on('touch-cancel', letGo, this);
  }
}
