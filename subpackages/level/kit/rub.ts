/** Rubbing something away: each move of a finger that is far enough from where it went down takes a little off. */
import type { Node } from '../../../engine/index.ts';

export interface Rubbing {
  /** How far from its start the finger must be, in units. */
  reach?: number;
  /** Opacity that one move takes off, of 255. */
  step?: number;
  while?: () => boolean;
  gone: () => void;
}

export function rubAway(node: Node, { reach = 80, step = 15, while: wants = () => true, gone }: Rubbing): void {
  node.on('touch-move', e => {
    if (!wants() || node.opacity <= 0 || e.location.distance(e.startLocation) <= reach) return;
    if (node.opacity - step > 0) node.opacity -= step;
    else {
      node.active = false;
      gone();
    }
  });
}
