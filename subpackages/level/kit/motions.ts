/** Little motions that many stories are made of. */
import {
  type Action,
  call,
  ease,
  fadeIn,
  fadeOut,
  fadeTo,
  moveBy,
  type Node,
  randomInt,
  remove,
  repeat,
  rotateBy,
  scaleTo,
  sequence,
  show,
  together,
  vec,
} from '../../../engine/index.ts';

/** Hops on the spot; `each` runs as a hop begins. */
export const hops = (times: number, height: number, seconds: number, each = () => {}): Action =>
  repeat(times, call(each), moveBy(seconds, vec(0, height)), moveBy(seconds, vec(0, -height)));

/** How a beaten monster leaves: whirling off to the right. */
export const whirlAway: Action = together(moveBy(0.6, vec(500, 0)), rotateBy(0.6, 720));

/** Sways to one side and back. */
export const sways = (times: number, way: number, seconds: number): Action =>
  repeat(times, moveBy(seconds, vec(way, 0)), moveBy(seconds, vec(-way, 0)));

/** Swells and settles, at whatever size the thing has. */
export const pulses =
  (times: number, seconds: number, size = 1.2): Action =>
  (node, run) => {
    const { scaleX: x, scaleY: y } = node;
    const to = (share: number) => scaleTo(seconds, x * share, undefined, y * share);
    return repeat(times, to(size), to(1))(node, run);
  };

/** Steps of another thing, as part of a story that goes on when they are over. */
export const on =
  (thing: Node, ...steps: Action[]): Action =>
  (_, run) =>
    sequence(...steps)(thing, run);

/** Something hidden fades in. */
export const emerge = (thing: Node, seconds: number): Action => on(thing, show(), fadeTo(0, 0), fadeIn(seconds));

/** Things give way to others. */
export const swap = (before: Node | Node[], after: Node | Node[]): Action =>
  call(() => {
    for (const thing of [before].flat()) thing.active = false;
    for (const thing of [after].flat()) thing.active = true;
  });

/** Things come out. */
export const reveal = (...things: Node[]): Action => swap([], things);

/** Things go. */
export const conceal = (...things: Node[]): Action => swap(things, []);

/** How far sparks fly, in units, and for how long, in seconds. */
const SPARKS = { count: 14, near: 130, far: 330, seconds: 0.9 };

/** Copies of a hidden spark fly out to all sides and fade. */
export const sparkle = (spark: Node): Action =>
  call(() => {
    for (let i = 0; i < SPARKS.count; i++) {
      const copy = spark.parent!.add(spark.copy());
      const angle = (2 * Math.PI * (i + randomInt(100) / 100)) / SPARKS.count;
      const way = SPARKS.near + randomInt(SPARKS.far - SPARKS.near);
      copy.active = true;
      copy.scale = 0.4;
      copy.run(
        together(
          moveBy(SPARKS.seconds, vec(Math.cos(angle), Math.sin(angle)).times(way), ease.outRate(2)),
          scaleTo(SPARKS.seconds, 0.5 + randomInt(80) / 100, ease.out),
          rotateBy(SPARKS.seconds, randomInt(180) - 90),
          fadeOut(SPARKS.seconds),
        ),
        remove(),
      );
    }
  });

/** A greeting falls into its place, growing, and turns over once. */
export const tumbleIn = (): Action => {
  const fall = (width: number, height: number) =>
    together(moveBy(0.2, vec(0, -100)), rotateBy(0.2, 180), scaleTo(0.2, width, undefined, height));
  return sequence(moveBy(0, vec(0, 200)), scaleTo(0, 0), show(), fall(0.5, 0.75), fall(1, 1));
};
