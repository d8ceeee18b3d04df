/** Where things are to one another. */
import { Box, type Node, type Vec, view } from '../../../engine/index.ts';

/** Whether a piece is in an area around a node, seen from its middle. Edges count as inside; both share a parent. */
export const isAround = (piece: Node, { x, y }: Node, left: number, bottom: number, right = -left, top = -bottom) =>
  new Box(x + left, y + bottom, x + right, y + top).contains(piece.position);

/** Whether a thing lies wholly within another, edges included; both share a parent. */
export const isWithin = (thing: Node, other: Node): boolean =>
  isAround(thing, other, (thing.width - other.width) / 2, (thing.height - other.height) / 2);

/** Whether the middles of two things are nearer than so many units. */
export const isNear = (thing: Node, other: Node, reach: number): boolean =>
  other.parent!.placeOf(thing).distance(other.position) < reach;

/** A thing on the screen with all that it carries, crosses apart. */
const boxOf = (thing: Node): Box =>
  thing.children
    .filter(part => part.active && part.name !== 'wrong')
    .reduce((box, part) => box.join(boxOf(part)), thing.worldBox());

/** Whether two things touch, be it only at their edges. */
export const touch = (thing: Node, other: Node): boolean => boxOf(thing).meets(boxOf(other));

/** Whether two things touch, without what they carry. */
export const meet = (thing: Node, other: Node): boolean => thing.worldBox().meets(other.worldBox());

/** Whether a point lies inside a shape, told by its corners. */
export const isInside = (shape: Vec[], { x, y }: Vec): boolean =>
  shape.filter((a, i) => {
    const b = shape[(i + 1) % shape.length];
    return a.y > y !== b.y > y && x < a.x + ((y - a.y) / (b.y - a.y)) * (b.x - a.x);
  }).length %
    2 ===
  1;

/** Whether a thing reaches over a side edge of the screen, there. */
export const sticksOut = (thing: Node): boolean => Math.abs(thing.x) + thing.width / 2 >= view.width / 2;

/** A quick finger that slides off the glass is felt for the last time so far before its end, in units. */
const SLIP = 40;

/** Whether a finger has come to a side of the screen: no finger goes any further. */
export const isAtSide = ({ x }: Vec): boolean => Math.min(x, view.width - x) <= SLIP;
