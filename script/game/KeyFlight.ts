/** Keys that the player has been given fly to the key bar and count when they land. None is lost on the way. */
import { Component, call, device, fadeIn, fadeOut, moveTo, type Node, vec, view } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../kwibo_vut_Common.ts';

/** Stored while keys are in the air, in case the game breaks off. */
const IN_THE_AIR = 'kwibo_vut_flyingKeys';

export class KeyFlight extends Component {
  isFlying = false;

  override onLoad(): void {
    view.events.on('hide', this.land, this);
  }

  fly(keyBar: Node, keys: number): void {
    this.land();
    if (keys) device.store.write(IN_THE_AIR, String(keys));
    this.isFlying = true;
    const { node } = this;
    node.stopAll();
    node.position = vec();
    node.opacity = 0;
    node.active = true;
    // The video may have outlasted the scene.
    if (!node.isActiveInTree) this.land();
    node.run(
      fadeIn(0.2),
      moveTo(1, keyBar.position),
      fadeOut(0.2),
      call(() => this.land()),
    );
  }

  /** Another key, or the player who leaves, cuts a flight short. */
  override onDisable(): void {
    this.land();
  }

  /** Also for keys that were in the air when the game broke off. */
  land(): void {
    this.isFlying = false;
    const keys = Number(device.store.read(IN_THE_AIR));
    if (!keys) return;
    device.store.remove(IN_THE_AIR);
    if (Number.isSafeInteger(keys)) kwibo_vut_Common.setKeyCount(keys);
  }
}
