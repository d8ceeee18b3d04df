/** Pieces that the player carries somewhere: let go where they have no business, they glide home. */
import { moveTo, type Node, vec } from '../../../engine/index.ts';
import type { kwibo_vut_TouchDragger } from './kwibo_vut_TouchDragger.ts';

/** How high the game's own buttons reach, in units from the lower edge of the screen. */
const BUTTONS = 150;

/** What stays under the game's own buttons could not be picked up again: it comes out above them. */
export function clearButtons(piece: Node): void {
  const { x, y } = piece.worldPosition;
  if (y < BUTTONS) piece.run(moveTo(0.1, piece.parent!.pointFromWorld(vec(x, BUTTONS))));
}

/**
 * Gives a look at the piece, to be taken now and then. `arrived` says whether it may stay where it lies, and what comes
 * of it; `missed` hears of every way home.
 */
export function homing(
  piece: kwibo_vut_TouchDragger,
  seconds: number,
  arrived: () => boolean,
  missed = () => {},
): () => void {
  const { node } = piece;
  const home = node.position;
  return () => {
    if (!piece.canMove || piece.getMoveState() || node.isMoving || arrived() || !node.position.distance(home)) return;
    missed();
    node.run(moveTo(seconds, home));
  };
}
