/** Two fingers on one thing: how far apart they are, and what they make larger or smaller. */
import type { Node, TouchEvent, Vec } from '../../../engine/index.ts';

/** The way from the second finger to the first; nothing while there is only one. */
export function apart({ touches: [first, second] }: TouchEvent): Vec | undefined {
  return second && first.location.minus(second.location);
}

/**
 * Tells each move of two fingers by how much it brings them apart: above 1 they spread, below 1 they close.
 * Their longer distance counts, across or up and down. Two fingers on one point tell nothing.
 */
export function onPinch(node: Node, pinched: (ratio: number) => void): void {
  node.on('touch-move', event => {
    const way = apart(event);
    if (!way) return;
    const [first, second] = event.touches;
    const change = first.delta.minus(second.delta);
    const [distance, more] = Math.abs(way.x) > Math.abs(way.y) ? [way.x, change.x] : [way.y, change.y];
    if (distance) pinched((distance + more) / distance);
  });
}

export interface Pinching {
  /** Limits of the scale. */
  min?: number;
  max?: number;
  while?: () => boolean;
  /** Hears each new scale, when the thing has taken it. */
  scaled?: (scale: number) => void;
}

/** The thing grows and shrinks with two fingers on it. */
export function pinchable(node: Node, { min = 0, max = 10, while: wants = () => true, scaled }: Pinching): void {
  onPinch(node, ratio => {
    if (!wants()) return;
    node.scale = Math.min(max, Math.max(min, node.scale * ratio));
    scaled?.(node.scale);
  });
}
