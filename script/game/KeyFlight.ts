/** Keys that the player has been given fly to the key bar and count when they land. None is lost on the way. */
import { Component, call, fadeIn, fadeOut, moveTo, type Node, vec, view } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../kwibo_vut_Common.ts';

export class KeyFlight extends Component {
  private carried = 0;
  isFlying = false;

  override onLoad(): void {
    view.events.on('hide', this.land, this);
  }

  fly(keyBar: Node, keys: number): void {
    this.land();
    this.carried = keys;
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

  private land(): void {
    const keys = this.carried;
    this.carried = 0;
    this.isFlying = false;
    if (keys) kwibo_vut_Common.setKeyCount(keys);
  }
}
