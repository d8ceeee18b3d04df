/**
 * Timed steps of a node: `node.run(show(), fadeIn(0.1), scaleTo(0.3, 1, ease.out), wait(2), call(next))`
 * reads from left to right like a storyboard. A step is only a description, so it can be run again and on any node.
 */
import { type Vec, vec } from './geometry.ts';
import { guard } from './guard.ts';
import type { Node } from './node.ts';

export type Ease = (progress: number) => number;

const BACK = 1.70158 * 1.525;
const elastic = (t: number, period: number) =>
  t <= 0 || t >= 1
    ? Math.min(1, Math.max(0, t))
    : 2 ** (-10 * t) * Math.sin(((t - period / 4) * 2 * Math.PI) / period) + 1;

export const ease = {
  linear: (t: number) => t,
  /** Exponential: fast first, then settling. The marks and most panels move this way. */
  out: (t: number) => (t >= 1 ? 1 : 1 - 2 ** (-10 * t)),
  in: (t: number) => (t <= 0 ? 0 : 2 ** (10 * (t - 1))),
  /** Slow first, by a power. */
  inRate: (rate: number) => (t: number) => t ** rate,
  outRate: (rate: number) => (t: number) => t ** (1 / rate),
  inOutRate: (rate: number) => (t: number) => (t < 0.5 ? (2 * t) ** rate / 2 : 1 - (2 * (1 - t)) ** rate / 2),
  sineOut: (t: number) => Math.sin((t * Math.PI) / 2),
  sineIn: (t: number) => 1 - Math.cos((t * Math.PI) / 2),
  sineInOut: (t: number) => (1 - Math.cos(t * Math.PI)) / 2,
  smooth: (t: number) => t * t * (3 - 2 * t),
  elasticOut: (t: number) => elastic(t, 0.3),
  elasticIn: (t: number) => 1 - elastic(1 - t, 0.3),
  backOut: (t: number) => 1 + 2.70158 * (t - 1) ** 3 + 1.70158 * (t - 1) ** 2,
  backInOut: (t: number) =>
    t < 0.5
      ? ((2 * t) ** 2 * ((BACK + 1) * 2 * t - BACK)) / 2
      : ((2 * t - 2) ** 2 * ((BACK + 1) * (2 * t - 2) + BACK) + 2) / 2,
  bounceOut: (t: number): number => {
    if (t < 1 / 2.75) return 7.5625 * t * t;
    if (t < 2 / 2.75) return 7.5625 * (t - 1.5 / 2.75) ** 2 + 0.75;
    if (t < 2.5 / 2.75) return 7.5625 * (t - 2.25 / 2.75) ** 2 + 0.9375;
    return 7.5625 * (t - 2.625 / 2.75) ** 2 + 0.984375;
  },
};

/** Takes the time that has passed; gives back what it did not need once it is over, or -1 while it goes on. */
type Play = (dt: number) => number;

/** What `node.run` hands back; stopping it leaves everything as it stands. */
export interface Run {
  stopped: boolean;
  done: boolean;
  stop(): void;
}

export type Action = (node: Node, run: Run) => Play;

/** A step that takes time: `begin` reads where the node stands and gives the function that shows each moment. */
function timed(seconds: number, begin: (node: Node) => (progress: number) => void): Action {
  return node => {
    const show = begin(node);
    let elapsed = 0;
    return dt => {
      elapsed += dt;
      const over = elapsed >= seconds - 1e-9;
      show(over ? 1 : elapsed / seconds);
      return over ? Math.max(0, elapsed - seconds) : -1;
    };
  };
}

function instant(work: (node: Node) => void): Action {
  return node => {
    let done = false;
    return dt => {
      if (!done) work(node);
      done = true;
      return dt;
    };
  };
}

const round = (v: number) => Math.round(v * 1e6) / 1e6 + 0;

/** Adds movement to wherever the node is, so that a glide never pins a piece that the player has picked up. */
function glide(node: Node, way: (progress: number) => Vec, lives: () => boolean = () => true): (t: number) => void {
  let gone = vec();
  return t => {
    const rest = way(t).minus(gone);
    if (!lives()) {
      gone = gone.plus(rest);
      return;
    }
    // Rounded, so that a node sent to a whole place stands exactly there.
    const next = vec(round(node.x + rest.x), round(node.y + rest.y));
    gone = gone.plus(next.minus(node.position));
    node.position = next;
  };
}

/** Moves to a point. A later moveTo takes over the rest of the way; the earlier one only runs out its time. */
export const moveTo = (seconds: number, to: Vec, curve: Ease = ease.linear): Action =>
  timed(seconds, node => {
    const way = to.minus(node.position);
    const token = {};
    node.headingFor = token;
    return glide(
      node,
      t => way.times(curve(t)),
      () => node.headingFor === token,
    );
  });

export const moveBy = (seconds: number, by: Vec, curve: Ease = ease.linear): Action =>
  timed(seconds, node => glide(node, t => by.times(curve(t))));

/** Hops `times` times, `height` high, on the way by the given distance. */
export const jumpBy = (seconds: number, by: Vec, height: number, times = 1): Action =>
  timed(seconds, node =>
    glide(node, t => {
      const hop = (t * times) % 1;
      return vec(by.x * t, by.y * t + (t >= 1 ? 0 : height * 4 * hop * (1 - hop)));
    }),
  );

export const jumpTo =
  (seconds: number, to: Vec, height: number, times = 1): Action =>
  (node, run) =>
    jumpBy(seconds, to.minus(node.position), height, times)(node, run);

/** Flies along a cubic curve from where the node stands; all points are in the parent's space. */
export const bezierTo = (seconds: number, control1: Vec, control2: Vec, to: Vec, curve: Ease = ease.linear): Action =>
  timed(seconds, node => {
    const from = node.position;
    return glide(node, t => {
      const e = curve(t);
      const r = 1 - e;
      const at = (p0: number, p1: number, p2: number, p3: number) =>
        r ** 3 * p0 + 3 * r * r * e * p1 + 3 * r * e * e * p2 + e ** 3 * p3;
      return vec(at(from.x, control1.x, control2.x, to.x) - from.x, at(from.y, control1.y, control2.y, to.y) - from.y);
    });
  });

const between = (from: number, to: number, t: number) => from + (to - from) * t;

export const scaleTo = (seconds: number, x: number, curve: Ease = ease.linear, y = x): Action =>
  timed(seconds, node => {
    const { scaleX, scaleY } = node;
    return t => {
      node.scaleX = between(scaleX, x, curve(t));
      node.scaleY = between(scaleY, y, curve(t));
    };
  });

/** Turns clockwise for positive degrees. */
export const rotateTo = (seconds: number, degrees: number, curve: Ease = ease.linear): Action =>
  timed(seconds, node => {
    const from = node.angle;
    return t => {
      node.angle = between(from, degrees, curve(t));
    };
  });

export const rotateBy =
  (seconds: number, degrees: number, curve: Ease = ease.linear): Action =>
  (node, run) =>
    rotateTo(seconds, node.angle + degrees, curve)(node, run);

export const fadeTo = (seconds: number, opacity: number): Action =>
  timed(seconds, node => {
    const from = node.opacity;
    return t => {
      node.opacity = between(from, opacity, t);
    };
  });

export const fadeIn = (seconds: number): Action => fadeTo(seconds, 255);
export const fadeOut = (seconds: number): Action => fadeTo(seconds, 0);

/** Blinks by hiding the picture only: the node stays active and ends visible. */
export const blink = (seconds: number, times: number): Action =>
  timed(seconds, node => {
    const shown = node.opacity || 255;
    return t => {
      node.opacity = t >= 1 || (t * times) % 1 > 0.5 ? shown : 0;
    };
  });

export const tintTo = (seconds: number, color: string): Action =>
  timed(seconds, node => {
    const parts = (c: string) => [1, 3, 5].map(i => Number.parseInt(c.slice(i, i + 2), 16));
    const from = parts(node.color);
    const to = parts(color);
    return t => {
      const mixed = from.map((v, i) => Math.round(between(v, to[i], t)));
      node.color = `#${mixed.map(v => v.toString(16).padStart(2, '0')).join('')}`;
    };
  });

export const place = (at: Vec): Action =>
  instant(node => {
    node.position = at;
  });

export const flip = (): Action =>
  instant(node => {
    node.scaleX = -node.scaleX;
  });

export const show = (): Action =>
  instant(node => {
    node.active = true;
  });

/** An inactive node's steps pause, so whatever must follow runs on another node or a timer. */
export const hide = (): Action =>
  instant(node => {
    node.active = false;
  });

export const remove = (): Action => instant(node => node.destroy());

export const wait = (seconds: number): Action => timed(seconds, () => () => {});

export const call = (work: (node: Node) => void): Action => instant(node => void guard(() => work(node), 'action'));

/** One after another. Time that a step leaves over goes to the next, so long sequences keep their total. */
export const sequence =
  (...steps: Action[]): Action =>
  (node, run) => {
    let next = 0;
    let playing: Play | undefined;
    return dt => {
      let rest = dt;
      while (next < steps.length && !run.stopped) {
        playing ??= steps[next](node, run);
        rest = playing(rest);
        if (rest < 0) return -1;
        playing = undefined;
        next++;
      }
      return rest;
    };
  };

/** All at once; over when the longest is over. */
export const together =
  (...steps: Action[]): Action =>
  (node, run) => {
    let playing = steps.map(step => step(node, run));
    return dt => {
      let rest = dt;
      playing = playing.filter(play => {
        if (run.stopped) return false;
        const left = play(dt);
        if (left >= 0) rest = Math.min(rest, left);
        return left < 0;
      });
      return playing.length ? -1 : rest;
    };
  };

export const repeat = (times: number, ...steps: Action[]): Action =>
  sequence(...Array.from({ length: times }, () => sequence(...steps)));

export const forever =
  (...steps: Action[]): Action =>
  (node, run) => {
    const round = sequence(...steps);
    let playing = round(node, run);
    return dt => {
      let rest = playing(dt);
      while (rest >= 0 && !run.stopped) {
        playing = round(node, run);
        const before = rest;
        rest = playing(rest);
        // A round that takes no time must not turn for ever within one frame.
        if (rest === before) return -1;
      }
      return -1;
    };
  };
