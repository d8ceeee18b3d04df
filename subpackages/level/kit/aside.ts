/** A finger that goes to one side rather than up or down. */
import type { Node } from '../../../engine/index.ts';

/** A finger has gone somewhere once it has moved this far, in units. */
const SWIPE = 2;

/** Tells each move of a finger that has by then gone more to the side than up or down: -1 is left, 1 is right. */
export function onAside(node: Node, aside: (side: number) => void): void {
  node.on('touch-move', ({ location, startLocation }) => {
    const { x, y } = location.minus(startLocation);
    if (Math.abs(x) > Math.max(Math.abs(y), SWIPE)) aside(Math.sign(x));
  });
}
