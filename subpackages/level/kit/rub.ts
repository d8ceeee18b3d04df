/** Rubbing: with each move of a finger something fades a little, comes out, or is scratched off. */
import { loop, Mask, type Node, node, Paint, type TouchEvent, type Vec } from '../../../engine/index.ts';
import { DropSetup, type Grip, TouchSetup } from '../frame/TouchSetup.ts';

/** Moves a second on a quick phone. A slower one tells fewer, and each of them counts for several, but not for more. */
const PACE = 60;
const MOST = 6;
/** A finger that has not moved for longer than this, in seconds, has rested, and begins anew. */
const RESTED = 0.15;
const rubbedAt = new WeakMap<Node, number>();

/** How many moves this one counts for. */
export function strokes(thing: Node): number {
  const seconds = loop.time - (rubbedAt.get(thing) ?? 0);
  rubbedAt.set(thing, loop.time);
  return seconds > RESTED ? 1 : Math.min(MOST, Math.max(1, Math.round(seconds * PACE)));
}

/**
 * One move of a finger takes off so much opacity, of 255, if it is at most so far `beside` the thing, in units. True
 * with the move that takes the last of it.
 */
export function wipe(node: Node, finger: Vec, step: number, beside = Number.POSITIVE_INFINITY): boolean {
  const { x, y } = node.pointFromWorld(finger);
  if (!node.active || Math.abs(x) >= node.width / 2 + beside || Math.abs(y) >= node.height / 2 + beside) return false;
  node.opacity -= step * strokes(node);
  node.active = node.opacity > 0;
  return !node.active;
}

/**
 * One move of a finger changes the opacity of something by so much, of 255, once it is further from its start than `reach`,
 * in units. True when that is complete.
 */
export function shade({ location, startLocation }: TouchEvent, thing: Node, step: number, reach: number): boolean {
  if (location.distance(startLocation) <= reach) return false;
  thing.opacity += step * strokes(thing);
  return thing.opacity === (step > 0 ? 255 : 0);
}

interface Rubbing {
  /** How far from its start the finger must be, in units. */
  reach?: number;
  /** Opacity that one move takes off, of 255. */
  step?: number;
  while?: () => boolean;
  gone: () => void;
}

export function rubAway(node: Node, { reach = 80, step = 15, while: wants = () => true, gone }: Rubbing): void {
  node.on('touch-move', e => {
    if (wants() && e.location.distance(e.startLocation) > reach && wipe(node, e.location, step)) gone();
  });
}

/**
 * Everything inside the node can be scratched away from now on. Gives the stroke that does it, from one place of
 * the screen to another; the radius is half its breadth.
 */
export function scratchOff(coat: Node, radius: number): (from: Vec, to: Vec) => void {
  coat.addComponent(Mask, mask => mask.set({ shape: 'paint', inverted: true }));
  const gaps = coat.addComponent(Paint);
  return (from, to) => {
    // A finger that rests leaves a round dot.
    const places = from.distance(to) ? [from, to] : [to];
    gaps.draw({ points: places.map(p => coat.pointFromWorld(p)), width: 2 * radius, color: '#ffffff' });
  };
}

/** How broadly a finger rubs, in units to either side. */
const FINGER = 30;

/** A layer that a finger rubs away, move by move. The level is solved when nothing is left of it; a tap is wrong. */
export class RubOff extends TouchSetup {
  pointNode = node();
  /** Opacity that one move takes off, of 255. */
  step = 5;

  override onLoad(): void {
    super.onLoad();
    const { felt } = this;
    this.setUpTouch(felt, this.right, {
      moved: ({ location }) => {
        if (wipe(this.pointNode, location, this.step, FINGER)) this.win(felt);
        else this.rubbed();
      },
      lifted: tapped => tapped && this.onBtn({ target: felt }, this.right),
    });
  }

  /** What feels the finger. */
  protected get felt() {
    return this.pointNode;
  }

  /** Runs with each move that leaves something. */
  protected rubbed(): void {}
}

/** Pieces to drop on one another, but the first stays where it is and is rubbed away: then it is the answer. */
export class RubFirst extends DropSetup {
  /** Opacity that one move takes off, of 255. */
  step = 5;

  /** What fades; the first piece itself, or something on it. */
  protected get layer(): Node {
    return this.bagArray[0];
  }

  protected override setUpTouch(piece: Node, index: number, grip: Grip): void {
    super.setUpTouch(piece, index, index ? grip : { ...grip, way: undefined, moved: () => this.rub() });
  }

  /** It is no answer by where it lies. */
  protected override dropped(index: number, hits: number[]): boolean {
    return index > 0 && hits.length > 0;
  }

  protected rub(): void {
    this.layer.opacity -= this.step * strokes(this.layer);
    this.finished ||= this.layer.opacity === 0;
  }
}
