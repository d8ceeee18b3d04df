/** Small endless motions that draw the eye to a button. Each takes the place of what the node was doing. */
import {
  type Action,
  ease,
  forever,
  moveBy,
  type Node,
  place,
  repeat,
  rotateBy,
  rotateTo,
  scaleTo,
  vec,
  wait,
} from '../../engine/index.ts';

const play = (node: Node, ...steps: Action[]) => {
  calm(node);
  node.run(forever(...steps));
};

/** Back to rest. */
export function calm(node: Node): void {
  node.stopAll();
  node.scale = 1;
  node.angle = 0;
}

/** Grows to a scale and back, each way in so many seconds. */
export const pulse = (node: Node, scale: number, seconds: number): void =>
  play(node, scaleTo(seconds, scale, ease.sineInOut), scaleTo(seconds, 1, ease.sineInOut));

/** Swings to both sides, a few times at once, and rests for a while. */
const swings = (degrees: number, seconds: number, rest: number): Action[] => [
  ...[1, 0, -1, 0, 1, 0, -1, 0].map(side => rotateTo(seconds, side * degrees)),
  wait(rest),
];

export const wobble = (node: Node, rest = 7): void => play(node, ...swings(8, 0.05, rest));

/** The light behind something that was won: rays that turn, and a glow that grows and then breathes. */
export function shine(rays: Node, glow: Node): void {
  play(rays, rotateBy(4, 360));
  calm(glow);
  glow.scale = 0;
  glow.run(wait(0.3), scaleTo(0.4, 1), forever(scaleTo(1, 1.05), scaleTo(1, 1)));
}

export const wib_rek_AnimeLib = {
  commonScale_LoopAction: (node: Node, amount: number, seconds: number): void =>
    play(node, scaleTo(seconds, 1 + amount), scaleTo(2 * seconds, 1), wait(8 * seconds)),

  shake(node: Node, seconds: number, degrees: number, again = false): void {
    calm(node);
    node.run(...(again ? [forever(...swings(degrees, seconds, 1))] : swings(degrees, seconds, 0)));
  },

  /** Light that sweeps over a strip a few times, and rests; the strip shows only what lies inside it. */
  effectBarAnim(light: Node, strip: Node, seconds: number, sweeps: number, rest: number, rate = 5): void {
    const way = strip.width + light.width;
    const start = vec(-way / 2, 0);
    light.active = true;
    light.stopAll();
    light.position = start;
    const sweep = moveBy(seconds, vec(way, 0), ease.inOutRate(rate));
    light.run(forever(repeat(sweeps, sweep, place(start)), wait(rest)));
  },
};
