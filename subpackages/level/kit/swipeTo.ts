/** A swipe that counts as soon as it goes the right way, wherever the finger went before. */
import type { Node } from '../../../engine/index.ts';
import type { Direction } from './gestures.ts';

/** Nothing is a swipe before it has gone this far, in units. */
const LEAST = 2;

export function onSwipeTo(node: Node, direction: Direction, then: () => void): void {
  node.on('touch-move', ({ location, startLocation }) => {
    const { x, y } = location.minus(startLocation);
    if (Math.max(Math.abs(x), Math.abs(y)) <= LEAST) return;
    const sideways = x > 0 ? 'right' : 'left';
    const upright = y > 0 ? 'up' : 'down';
    if (direction === (Math.abs(x) > Math.abs(y) ? sideways : upright)) then();
  });
}
