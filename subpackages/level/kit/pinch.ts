/** Two fingers on one thing: how far apart they are, and what they make larger or smaller. */
import { type Node, type Touch, touches, type Vec } from '../../../engine/index.ts';

/** A finger that has gone less than this, in units, only lies somewhere. */
const STILL = 20;

/**
 * Tells each move of two fingers by how much it brings them apart: above 1 they spread, below 1 they close. Their
 * longer distance counts, across or up and down; `way` leads from the second finger to the first, and `apart` is how many
 * times as far as before the move they are from one another. It is enough that the point between them lies on the thing,
 * and others may rest elsewhere. Two fingers on one point tell nothing.
 */
export function onPinch(node: Node, pinched: (ratio: number, way: Vec, apart: number) => void): void {
  let pair: Touch[] = [];
  // So that fingers find the thing.
  node.on('touch-start', () => {});
  const isOn = (touch: Touch) => touch.targets.some(target => target.node.isInside(node));
  const areAround = (first: Touch, second: Touch) =>
    !!touches.under(first.location.plus(second.location).times(0.5))?.isInside(node);
  /** One finger drags a piece, and the other has nothing to do with it: a thumb that holds the phone. */
  const isDrag = (finger: Touch, thumb: Touch) =>
    finger.targets.some(target => target.node.yields) &&
    !isOn(thumb) &&
    thumb.location.distance(thumb.startLocation) < STILL;
  const find = (down: Touch[]) => {
    const on = down.filter(isOn);
    if (on.length > 1) return on;
    if (pair.length && pair.every(touch => down.includes(touch))) return pair;
    const pairs = down.flatMap((second, i) => down.slice(0, i).map(first => [first, second]));
    const isPinch = ([first, second]: Touch[]) =>
      areAround(first, second) && !isDrag(first, second) && !isDrag(second, first);
    return pairs.find(isPinch) ?? [];
  };
  touches.events.on(
    'fingers',
    (down: Touch[], moved: Touch[]) => {
      if (!node.isActiveInTree) return;
      pair = find(down).slice(0, 2);
      const [first, second] = pair;
      if (!pair.some(touch => moved.includes(touch))) return;
      const way = first.location.minus(second.location);
      const change = first.delta.minus(second.delta);
      const [distance, more] = Math.abs(way.x) > Math.abs(way.y) ? [way.x, change.x] : [way.y, change.y];
      const before = way.minus(change).length;
      if (distance) pinched((distance + more) / distance, way, before ? way.length / before : 1);
    },
    node,
  );
}

interface Pinching {
  /** Limits of the scale. */
  min?: number;
  max?: number;
  while?: () => boolean;
  /** Hears each new scale, when the thing has taken it. */
  scaled?: (scale: number) => void;
}

/** The thing grows and shrinks with two fingers on it. */
export function pinchable(node: Node, { min = 0, max = 10, while: wants = () => true, scaled }: Pinching): void {
  onPinch(node, ratio => {
    if (!wants()) return;
    node.scale = Math.min(max, Math.max(min, node.scale * ratio));
    scaled?.(node.scale);
  });
}

/** Tells each move of two fingers on the thing that are further apart than so many units, across or up and down. */
export function onSpread(thing: Node, spread: () => void, apart = 100): void {
  onPinch(thing, (_, { x, y }) => {
    if (Math.max(Math.abs(x), Math.abs(y)) > apart) spread();
  });
}
