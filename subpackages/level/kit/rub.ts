/** Rubbing something away: each move of a finger over it takes a little off. */
import type { Node, TouchEvent, Vec } from '../../../engine/index.ts';

/**
 * One move of a finger takes off so much opacity, of 255, if it is at most so far `beside` the thing, in units. True
 * with the move that takes the last of it.
 */
export function wipe(node: Node, finger: Vec, step: number, beside = Number.POSITIVE_INFINITY): boolean {
  const { x, y } = node.pointFromWorld(finger);
  if (!node.active || Math.abs(x) >= node.width / 2 + beside || Math.abs(y) >= node.height / 2 + beside) return false;
  node.opacity -= step;
  node.active = node.opacity > 0;
  return !node.active;
}

/**
 * One move of a finger changes the opacity of something by so much, of 255, once it is further from its start than `reach`,
 * in units. True when that is complete.
 */
export function shade({ location, startLocation }: TouchEvent, thing: Node, step: number, reach: number): boolean {
  if (location.distance(startLocation) <= reach) return false;
  thing.opacity += step;
  return thing.opacity === (step > 0 ? 255 : 0);
}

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
    if (wants() && e.location.distance(e.startLocation) > reach && wipe(node, e.location, step)) gone();
  });
}
