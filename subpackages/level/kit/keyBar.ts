/** The key in the bar at the top of the game scene, which some riddles need. */
import { type Node, type Vec, vec } from '../../../engine/index.ts';

/** The bar, where the level is played in the game scene. */
export const keyBar = (level: Node): Node | undefined => level.parent?.parent?.child('keyBar');

/** Where its key lies, seen from the level; on some screens the bar is smaller than usual. */
export function keyPlace(level: Node): Vec | undefined {
  const bar = keyBar(level);
  return bar && vec(bar.x - 110 * bar.scaleX + 39, bar.y - 1);
}
