/** Rubbing something away: each move of a finger that is far enough from where it went down takes a little off. */
import type { Node, Vec } from '../../../engine/index.ts';

export interface Rubbing {
  /** How far from its start the finger must be, in units. */
  reach?: number;
  /** How far beside the thing the finger may be, in units; anywhere when left out. */
  beside?: number;
  /** Opacity that one move takes off, of 255. */
  step?: number;
  while?: () => boolean;
  gone: () => void;
}

export function rubAway(node: Node, rubbing: Rubbing): void {
  const { reach = 80, beside = Number.POSITIVE_INFINITY, step = 15, while: wants = () => true, gone } = rubbing;
  const isNear = (at: Vec) => {
    const { x, y } = node.pointFromWorld(at);
    return Math.abs(x) < node.width / 2 + beside && Math.abs(y) < node.height / 2 + beside;
  };
  node.on('touch-move', e => {
    if (!wants() || node.opacity <= 0 || e.location.distance(e.startLocation) <= reach || !isNear(e.location)) return;
    if (node.opacity - step > 0) node.opacity -= step;
    else {
      node.active = false;
      gone();
    }
  });
}
