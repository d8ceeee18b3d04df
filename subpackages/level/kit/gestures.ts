/** What a finger does: it leaves, swipes, rests, or drags a piece within bounds. */
import { call, type Node, type Run, scaleTo, type TouchEvent, touches, vec, wait } from '../../../engine/index.ts';
import { clearButtons } from './homing.ts';

/** Hears a finger leave, be it over the thing, beside it, or because the phone takes it away. */
export function onLift(node: Node, lifted: (event: TouchEvent) => void): void {
  node.on('touch-end', lifted);
  node.on('touch-cancel', lifted);
}

/** A finger that is so near to where it came down has tapped, in units. */
const STILL = 10;

export const isTap = ({ location, startLocation }: TouchEvent): boolean => location.distance(startLocation) < STILL;

/** Tells how far the last finger on a thing has gone in all: to and fro is no tap, though it may end where it began. */
export function measureWay(node: Node): () => number {
  let way = 0;
  node.on('touch-start', () => {
    way = 0;
  });
  node.on('touch-move', ({ delta }) => {
    way += delta.length;
  });
  return () => way;
}

type Direction = 'left' | 'right' | 'up' | 'down';

/** A touch says its direction once it has moved this far, in units. */
const SWIPE = 2;

/** Where a finger has gone from where it came down, by the longer side; nowhere while it has hardly moved. */
export function directionOf({ location, startLocation }: TouchEvent): Direction | undefined {
  const { x, y } = location.minus(startLocation);
  if (Math.max(Math.abs(x), Math.abs(y)) <= SWIPE) return undefined;
  if (Math.abs(x) > Math.abs(y)) return x > 0 ? 'right' : 'left';
  return y > 0 ? 'up' : 'down';
}

/** Tells each touch's direction once, by its longer side; `wants` may pass a touch over for now. */
export function onSwipe(node: Node, swiped: (direction: Direction) => void, wants: () => boolean): void {
  let judged = false;
  node.on('touch-start', () => {
    judged = false;
  });
  node.on('touch-move', e => {
    const direction = directionOf(e);
    if (judged || !wants() || !direction) return;
    judged = true;
    swiped(direction);
  });
}

interface Bounds {
  top?: number;
  bottom?: number;
  left?: number;
  right?: number;
  /** It goes along one axis only. */
  along?: 'x' | 'y';
  /** Called for a touch that has left the piece where it was. */
  tap?: () => void;
  /** Whether the piece follows the finger now. */
  while?: () => boolean;
}

/** A finger that moves a piece less than this has tapped it, in units. */
const TAP = 2;
/** How far inside a piece is put that was past a bound. */
const INSET = 10;

/** The piece follows the finger; once past a bound it is put back just inside, and that step is dropped. */
export function dragWithin(node: Node, bounds: Bounds): void {
  const { top = Infinity, bottom = -Infinity, left = -Infinity, right = Infinity } = bounds;
  let start = vec();
  node.yields = true;
  node.on('touch-start', () => {
    start = node.position;
  });
  node.on('touch-move', (e: TouchEvent) => {
    if (bounds.while?.() === false) return;
    if (node.y < bottom) node.y = bottom + INSET;
    else if (node.y > top) node.y = top - INSET;
    else if (node.x < left) node.x = left + INSET;
    else if (node.x > right) node.x = right - INSET;
    else {
      const { x, y } = e.delta;
      node.position = node.position.plus(bounds.along === 'y' ? 0 : x, bounds.along === 'x' ? 0 : y);
      e.stop();
    }
  });
  node.on('touch-end', () => {
    const way = node.position.minus(start);
    if (Math.abs(way.x) < TAP && Math.abs(way.y) < TAP) bounds.tap?.();
    if (bounds.while?.() !== false) clearButtons(node);
  });
}

/** Tells whether a finger is on the node; one that is just leaving still is. */
export const watchHeld = (node: Node) => (): boolean => touches.hold(node);

interface Hold {
  seconds: number;
  while?: () => boolean;
  pressed?: () => void;
  /** The finger has left too early. */
  released?: () => void;
  done: () => void;
}

/** A finger that rests on the thing for so many seconds without a break. */
export function onHold(node: Node, { seconds, while: wants = () => true, pressed, released, done }: Hold): void {
  let holding: Run | undefined;
  node.on('touch-start', () => {
    if (holding || !wants()) return;
    pressed?.();
    holding = node.run(
      wait(seconds),
      call(() => {
        holding = undefined;
        done();
      }),
    );
  });
  const lift = () => {
    if (!holding) return;
    holding.stop();
    holding = undefined;
    released?.();
  };
  onLift(node, lift);
}

/** How much a thing grows while a finger is on it. */
const MORE = 0.05;

/** The thing grows as the finger comes, and is as before when it leaves; it may be larger than what feels the finger. */
export function growsPressed(felt: Node, thing = felt, wants = () => true): void {
  const { scaleX, scaleY } = thing;
  const grow = (more: number) =>
    thing.run(scaleTo(0.1, scaleX + Math.sign(scaleX) * more, undefined, scaleY + Math.sign(scaleY) * more));
  let hasGrown = false;
  felt.on('touch-start', () => {
    if (!wants()) return;
    hasGrown = true;
    grow(MORE);
  });
  onLift(felt, () => {
    // What did not grow keeps its size, which an ending may have changed.
    if (hasGrown) grow(0);
    hasGrown = false;
  });
}
