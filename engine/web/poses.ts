/** Tells from the phone's sensors whether it is held, shaken or thrown as a level asks. */
import type { Pose } from '../index.ts';

export type Direction = readonly [x: number, y: number, z: number];

/** One reading, in the phone's own frame: x to its right edge, y to its top, z out of the screen. */
export interface Reading {
  /** Seconds. */
  time: number;
  /** Where the sky is, of length 1. */
  up: Direction;
  /** Acceleration by the hand alone, in m/s². */
  push: Direction;
}

/** For each resting pose: where the sky must be, and how many degrees it may be off to begin and to stay in it. */
const RESTING: Partial<Record<Pose, { sky: Direction; begin: number; stay: number }>> = {
  HANDSTAND: { sky: [0, -1, 0], begin: 40, stay: 52 },
  ADOWN: { sky: [0, 0, -1], begin: 30, stay: 42 },
  FRONT: { sky: [0, 0, 1], begin: 20, stay: 30 },
  SIDE_LIE_TOWARD_RIGHT: { sky: [-1, 0, 0], begin: 38, stay: 50 },
};

/** A swing is a push at least this strong (m/s²) against the one before. */
const SWING = 10;
/** Swings further apart than this do not belong together; closer ones are one jolt that rings on. Seconds. */
const APART = { least: 0.06, most: 0.5 };
/** How long a shake is told after its last swing. */
const SHAKE_STAYS = 0.15;
const THROW = 16;
const THROW_STAYS = 0.3;

const dot = (a: Direction, b: Direction) => a[0] * b[0] + a[1] * b[1] + a[2] * b[2];

/** Gives a function that hears every reading and answers whether the pose is held by now. */
export function poseSense(pose: Pose): (reading: Reading) => boolean {
  if (pose === 'SHAKE') return shakeSense();
  if (pose === 'THROW') return throwSense();
  const { sky, begin, stay } = RESTING[pose]!;
  let held = false;
  return ({ up }) => {
    held = dot(up, sky) >= Math.cos(((held ? stay : begin) * Math.PI) / 180);
    return held;
  };
}

function shakeSense(): (reading: Reading) => boolean {
  let swings = 0;
  let began = Number.NEGATIVE_INFINITY;
  let lasts = began;
  let way: Direction = [0, 0, 0];
  return ({ time, push }) => {
    if (time - lasts > APART.most) swings = 0;
    if (Math.hypot(...push) >= SWING) {
      if (!swings || (dot(push, way) < 0 && time - began >= APART.least)) {
        swings++;
        began = time;
        lasts = time;
        way = push;
      } else if (swings > 2) lasts = time;
    }
    return swings > 1 && time - lasts < SHAKE_STAYS;
  };
}

function throwSense(): (reading: Reading) => boolean {
  let until = Number.NEGATIVE_INFINITY;
  return ({ time, push }) => {
    if (Math.hypot(...push) >= THROW) until = time + THROW_STAYS;
    return time < until;
  };
}

/** Where the sky is, from the browser's angles for tilting to the front and to the side. */
export function skyOf(beta: number, gamma: number, turn = 0): Direction {
  const [b, g] = [radians(beta), radians(gamma)];
  return skyAbove([-Math.cos(b) * Math.sin(g), Math.sin(b), Math.cos(b) * Math.cos(g)], turn);
}

/**
 * The same from what holds the device against its weight. A tablet may show the game turned by so many degrees; its poses
 * are then those of the picture.
 */
export function skyAbove(hold: Direction, turn = 0): Direction {
  const [x, y, z] = hold.map(part => part / Math.hypot(...hold));
  const [sin, cos] = [Math.sin(radians(turn)), Math.cos(radians(turn))];
  return [x * cos - y * sin, x * sin + y * cos, z];
}

const radians = (degrees: number) => (degrees * Math.PI) / 180;
