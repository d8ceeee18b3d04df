/** Pieces that the player carries somewhere: let go where they have no business, they glide home. */
import { moveTo } from '../../../engine/index.ts';
import type { kwibo_vut_TouchDragger } from './kwibo_vut_TouchDragger.ts';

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
