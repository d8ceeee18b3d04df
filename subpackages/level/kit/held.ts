/** Things that are only right all at once: a finger on each of them solves it, and one alone is a wrong option. */
import { type Node, nodes } from '../../../engine/index.ts';
import { onLift } from './gestures.ts';
import { Inviting } from './share.ts';

export class HeldTogether extends Inviting {
  override quakes = false;
  btnNode = nodes();
  /** What has a finger on it. */
  protected readonly held = new Set<Node>();

  override onLoad(): void {
    super.onLoad();
    for (const thing of this.btnNode) {
      // Judged at once: quick fingers are gone a moment later.
      const hold = () => {
        if (this.solved || !this.counts) return;
        this.held.add(thing);
        if (this.held.size === this.btnNode.length) this.solve();
      };
      const lift = () => this.held.delete(thing);
      thing.on('touch-start', hold);
      thing.on('touch-move', hold);
      onLift(thing, lift);
    }
  }

  /** Whether fingers count yet. */
  protected get counts(): boolean {
    return true;
  }
}
