/** Where a node stands on the host's screen, for ads that the host draws over the game. */
import { type Node, view } from '../../../engine/index.ts';
import { host } from '../../util/host.ts';

/** In the host's pixels, from the upper left corner. */
export function placeOnScreen(node: Node): { left: number; top: number; width: number; height: number } {
  const { screenWidth = view.width, screenHeight = view.height } = host()?.getSystemInfoSync?.() ?? {};
  // On wide screens the game has a strip on either side, on no screen one above it.
  const scale = Math.min(screenWidth / view.width, screenHeight / view.height);
  const box = node.worldBox();
  return {
    left: (screenWidth - view.width * scale) / 2 + box.left * scale,
    top: (view.height - box.top) * scale,
    width: box.width * scale,
    height: box.height * scale,
  };
}
