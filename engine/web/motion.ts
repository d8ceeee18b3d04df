/** Watches one pose of the phone at a time; the keys of a desk computer can stand in for it. */
import { device, type Pose } from '../index.ts';
import { frame } from './frame.ts';
import { duringTaps } from './gesture.ts';
import { type Direction, poseSense, skyOf } from './poses.ts';

type Asking = { requestPermission?: () => Promise<'granted' | 'denied'> };

const UPRIGHT: Direction = [0, 1, 0];
/** How quickly the resting part of the acceleration is learned on phones that do not take it out themselves. */
const SETTLE = 0.1;

/** Poses that turn the picture before the player's eyes, in degrees clockwise. */
const TURNS: Partial<Record<Pose, number>> = { HANDSTAND: 180, SIDE_LIE_TOWARD_RIGHT: 90 };

let watched:
  | { pose: Pose; tell: (held: boolean) => void; sense: ReturnType<typeof poseSense>; held: boolean }
  | undefined;
let pretended: Pose | undefined;
let up = UPRIGHT;
let resting: Direction = [0, 0, 0];

export function watchPose(pose: Pose, held: (on: boolean) => void): void {
  const listens = !!watched;
  watched = { pose, tell: held, sense: poseSense(pose), held: false };
  frame.hold(true);
  if (pretended === pose) report(true);
  if (listens) return;
  addEventListener('deviceorientation', turned);
  addEventListener('devicemotion', moved);
  askForSensors();
}

export function stopWatchingPose(): void {
  if (!watched) return;
  watched = undefined;
  frame.hold(false);
  removeEventListener('deviceorientation', turned);
  removeEventListener('devicemotion', moved);
}

/** Acts as if the phone were held so, until nothing is pretended. */
export function pretendPose(pose?: Pose): void {
  pretended = pose;
  frame.pretendTurn((pose && TURNS[pose]) ?? 0);
  if (watched) report(watched.pose === pose);
}

function report(held: boolean): void {
  if (!watched || watched.held === held) return;
  watched.held = held;
  watched.tell(held);
}

function turned({ beta, gamma }: DeviceOrientationEvent): void {
  if (beta !== null && gamma !== null) up = skyOf(beta, gamma);
}

function moved({ acceleration, accelerationIncludingGravity, timeStamp }: DeviceMotionEvent): void {
  const read = (a: DeviceMotionEventAcceleration | null): Direction | undefined =>
    a && a.x !== null && a.y !== null && a.z !== null ? [a.x, a.y, a.z] : undefined;
  let push = read(acceleration);
  const whole = read(accelerationIncludingGravity);
  if (!push && whole) {
    resting = resting.map((old, i) => old + (whole[i] - old) * SETTLE) as unknown as Direction;
    push = whole.map((all, i) => all - resting[i]) as unknown as Direction;
  }
  if (watched && push) report(watched.sense({ time: timeStamp / 1000, up, push }));
}

let sensorsAsked = false;

/** Some phones ask the player first, and only during a tap. */
function askForSensors(): void {
  const sensors = globalThis.DeviceMotionEvent as Asking | undefined;
  if (!sensors?.requestPermission || sensorsAsked) return;
  sensorsAsked = true;
  let state: 'open' | 'asking' | 'answered' = 'open';
  duringTaps(() => {
    if (state === 'open') {
      state = 'asking';
      sensors.requestPermission!()
        .then(answer => {
          state = 'answered';
          device.hasMotionSensors = answer === 'granted';
        })
        .catch(() => {
          state = 'open';
        });
    }
    return state === 'answered';
  });
}
