/** Things that are pushed out of the picture at its left or right edge. */
import { type Node, vec, view } from '../../../engine/index.ts';
import type { Way } from './ways.ts';

/** To the left and the right only, without end. */
export const sideways: Way = ({ x }, { y }) => vec(x, y);

/** Whether a thing reaches over a side edge of the screen, there or at another place. */
export const sticksOut = (thing: Node, x = thing.x): boolean => Math.abs(x) + thing.width / 2 >= view.width / 2;
