/** Things that grow when two fingers spread them. */
import type { Node } from '../../../engine/index.ts';
import { onPinch } from './pinch.ts';

/** How far apart the fingers must be, across or up and down, in units. */
const APART = 100;

/** Tells each move of two fingers on the thing that are well apart. */
export function onSpread(thing: Node, spread: () => void): void {
  onPinch(thing, (_, { x, y }) => {
    if (Math.max(Math.abs(x), Math.abs(y)) > APART) spread();
  });
}
