/** Pieces that the player carries somewhere: let go where they have no business, they glide home. */
import { moveTo, type Node, view } from '../../../engine/index.ts';
import { TALL } from '../../../script/kwibo_vut_Common.ts';
import type { kwibo_vut_TouchDragger } from './kwibo_vut_TouchDragger.ts';

/** How far the game's own buttons reach into the screen from its lower edge, and from its upper one, in units. */
const BUTTONS = 150;
/** On tall frames the way back stands lower, beneath the camera. */
const TALL_TOP = 240;

/** What stays under the game's own buttons could not be picked up again: it comes out above or below them. */
export function clearButtons(piece: Node): void {
  const { y } = piece.worldBox().center;
  const top = view.screenRatio > TALL ? TALL_TOP : BUTTONS;
  const free = Math.min(Math.max(y, BUTTONS), view.height - top);
  if (y !== free) piece.run(moveTo(0.1, piece.parent!.pointFromWorld(piece.worldPosition.plus(0, free - y))));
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
