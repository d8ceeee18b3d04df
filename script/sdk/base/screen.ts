/** Where a node stands on the host's screen, for ads that the host draws over the game. */
import { type Node, view } from '../../../engine/index.ts';
import { host } from '../../util/host.ts';

/** In the host's pixels, from the upper left corner. */
export function placeOnScreen(node: Node): { left: number; top: number; width: number; height: number } {
  const { screenWidth = view.width } = host()?.getSystemInfoSync?.() ?? {};
  const scale = screenWidth / view.width;
  const box = node.worldBox();
  return {
    left: box.left * scale,
    top: (view.height - box.top) * scale,
    width: box.width * scale,
    height: box.height * scale,
  };
}
