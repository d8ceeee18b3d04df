/** Things that are only right all at once: a finger on each of them solves it, and one alone is a wrong option. */
import { type Node, nodes } from '../../../engine/index.ts';
import { onLift } from './gestures.ts';
import { Inviting } from './share.ts';

export class HeldTogether extends Inviting {
  override quakes = false;
  btnNode = nodes();
  /** Seconds between two looks at the fingers. */
  looks = 0.05;
  /** What has a finger on it. */
  protected readonly held = new Set<Node>();

  override onLoad(): void {
    super.onLoad();
    for (const thing of this.btnNode) {
      const hold = () => this.counts && this.held.add(thing);
      const lift = () => this.held.delete(thing);
      thing.on('touch-start', hold);
      thing.on('touch-move', hold);
      onLift(thing, lift);
    }
    this.poll(this.looks, () => !this.solved && this.held.size === this.btnNode.length && this.solve());
  }

  /** Whether fingers count yet. */
  protected get counts(): boolean {
    return true;
  }
}
