/** Areas around a node, seen from its middle, in which a piece counts as being there. */
import { Box, type Node } from '../../../engine/index.ts';

/** Edges count as inside. Both nodes must lie in the same parent. */
export const isAround = (piece: Node, { x, y }: Node, left: number, bottom: number, right = -left, top = -bottom) =>
  new Box(x + left, y + bottom, x + right, y + top).contains(piece.position);
