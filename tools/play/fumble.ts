/** What impatient fingers do: one random gesture, in the words of the player, so that it can be played again. */
import type { Node, Pose } from '../../engine/index.ts';
import type { Player } from './player.ts';

const POSES: Pose[] = ['SHAKE', 'HANDSTAND', 'ADOWN', 'FRONT', 'SIDE_LIE_TOWARD_RIGHT', 'THROW'];
/** Half the width and height of what a level has for itself. */
const REACH = { x: 350, y: 520 };

export function fumble(player: Player, random: () => number): string {
  const { root } = player;
  const pick = <T>(list: readonly T[]) => list[Math.floor(random() * list.length)];
  const anywhere = () => `${Math.round((random() * 2 - 1) * REACH.x)},${Math.round((random() * 2 - 1) * REACH.y)}`;
  const things: Node[] = [];
  for (const node of root.all()) if (node !== root && node.isActiveInTree && node.listens) things.push(node);
  const somewhere = () => {
    if (!things.length || random() < 0.15) return anywhere();
    const { x, y } = root.pointFromWorld(pick(things).worldBox().center);
    return `${Math.round(x)},${Math.round(y)}`;
  };
  const kind = random();
  if (kind < 0.4) return `tap ${somewhere()}`;
  if (kind < 0.75) return `drag ${somewhere()} to ${somewhere()}`;
  if (kind < 0.85) return `hold ${somewhere()}`;
  if (kind < 0.93) return 'lift';
  return `pose ${pick(POSES)} ${pick([0.1, 0.6])}`;
}
