/** Where a finger may take a piece. Heights are those of a screen 1334 units high and grow with a taller one. */
import { type Node, type Vec, vec, view } from '../../../engine/index.ts';

/** Gives the place that a piece takes when the finger would have it at `to`. */
export type Way = (to: Vec, from: Vec) => Vec;

const between = (y: number, bottom: number, top: number) =>
  y >= (bottom * view.height) / 1334 && y <= (top * view.height) / 1334;

/** Where a piece may be, or at least comes nearer: one that begins outside can be taken in. */
const leadsIn = (to: number, from: number, bottom: number, top: number) =>
  between(to, bottom, top) || (!between(from, bottom, top) && Math.abs(to) < Math.abs(from));

const isOnScreen = ({ x }: Vec) => Math.abs(x) <= view.width / 2;

export const anywhere: Way = to => to;

/** To the left and the right only, without end. */
export const sideways: Way = ({ x }, { y }) => vec(x, y);

/** Sideways without end; up and down the piece stops between two heights. */
export const band =
  (bottom = -400, top = 350): Way =>
  (to, from) =>
    vec(to.x, leadsIn(to.y, from.y, bottom, top) ? to.y : from.y);

/** On the screen, between two heights; the piece slides along them and stops at the sides. */
export const playArea =
  (bottom = -400, top = 350): Way =>
  (to, from) =>
    isOnScreen(to) && Math.abs(to.y) <= view.height / 2 ? band(bottom, top)(to, from) : from;

/** The same, but at any border the piece stops altogether. */
export const fencedArea =
  (bottom = -400, top = 450): Way =>
  (to, from) =>
    isOnScreen(to) && leadsIn(to.y, from.y, bottom, top) ? to : from;

/** Once past a border the piece is put back there, a little inside top and bottom, and that step is lost. */
export const bounded: Way = (to, { x, y }) => {
  const edge = view.width / 2;
  if (y < -410) return vec(x, -400);
  if (y > 350) return vec(x, 340);
  return Math.abs(x) > edge ? vec(Math.sign(x) * edge, y) : to;
};

/** The whole piece stays between the sides of the screen; a step past them is lost. */
export const framed =
  (piece: Node, way = fencedArea(-400, 400)): Way =>
  (to, from) =>
    Math.abs(to.x) + piece.width / 2 <= view.width / 2 ? way(to, from) : from;

/** The way of a moving window, such as a lens: what it shows moves against it, so that it lies still on the screen. */
export const overStill =
  (picture: Node, way: Way): Way =>
  (to, from) => {
    const next = way(to, from);
    picture.position = picture.position.plus(from.minus(next));
    return next;
  };
