/** Watches one pose of the phone at a time; the keys of a desk computer can stand in for it. */
import { device, type Pose, touches } from '../index.ts';
import { frame } from './frame.ts';
import { duringTaps } from './gesture.ts';
import { showNote } from './notes.ts';
import { type Direction, poseSense, skyAbove, skyOf } from './poses.ts';

const UPRIGHT: Direction = [0, 1, 0];
/** How quickly the resting part of the acceleration is learned on phones that do not take it out themselves. */
const SETTLE = 0.1;
/** Seconds without a reading after which a phone counts as one without sensors. */
const SILENCE = 1.5;
/** Seconds after which the player is told so: earlier it would give the riddle away. */
const LATE = 20;
/** Seconds without a finger after which nobody is trying anything. */
const CALM = 4;
/** Seconds after which a finger on the screen is no tap any more. */
const REST = 0.4;
/** In pixels. */
const DRAG = 12;
const ENDS = ['pointerup', 'pointercancel'] as const;

/** Poses that turn the picture before the player's eyes, in degrees clockwise. */
const TURNS: Partial<Record<Pose, number>> = { HANDSTAND: 180, SIDE_LIE_TOWARD_RIGHT: 90 };

let watched:
  | { pose: Pose; tell: (held: boolean) => void; sense: ReturnType<typeof poseSense>; held: boolean }
  | undefined;
let pretended: Pose | undefined;
let up = UPRIGHT;
let resting: Direction = [0, 0, 0];
/** Cheap phones have nothing that feels how they are turned; their weight tells it as well. */
let feelsTurns = true;

export function watchPose(pose: Pose, held: (on: boolean) => void): void {
  const listens = !!watched;
  watched = { pose, tell: held, sense: poseSense(pose), held: false };
  frame.hold(true);
  if (pretended === pose) report(true);
  if (!listens) {
    addEventListener('deviceorientation', turned);
    addEventListener('devicemotion', moved);
    addEventListener('pointerdown', rest);
  }
  askForMotion();
  expectMotion();
}

export function stopWatchingPose(): void {
  if (!watched) return;
  watched = undefined;
  clearTimeout(note);
  frame.hold(false);
  removeEventListener('deviceorientation', turned);
  removeEventListener('devicemotion', moved);
  removeEventListener('pointerdown', rest);
}

/** Acts as if the phone were held so, until nothing is pretended. */
export function pretendPose(pose?: Pose): void {
  pretended = pose;
  frame.pretendTurn((pose && TURNS[pose]) ?? 0);
  if (watched) report(watched.pose === pose);
}

function report(held: boolean): void {
  if (!watched || watched.held === held) return;
  if (held) clearTimeout(note);
  watched.held = held;
  watched.tell(held);
}

function turned({ beta, gamma }: DeviceOrientationEvent): void {
  feelsTurns = beta !== null && gamma !== null;
  if (feelsTurns) up = skyOf(beta!, gamma!, frame.upright);
}

function moved({ acceleration, accelerationIncludingGravity, timeStamp }: DeviceMotionEvent): void {
  const read = (a: DeviceMotionEventAcceleration | null): Direction | undefined =>
    a && a.x !== null && a.y !== null && a.z !== null ? [a.x, a.y, a.z] : undefined;
  let push = read(acceleration);
  const whole = read(accelerationIncludingGravity);
  if (whole && !feelsTurns) up = skyAbove(whole, frame.upright);
  if (!push && whole) {
    resting = resting.map((old, i) => old + (whole[i] - old) * SETTLE) as unknown as Direction;
    push = whole.map((all, i) => all - resting[i]) as unknown as Direction;
  }
  if (!push) return;
  device.hasMotionSensors = isFelt = true;
  if (watched) report(watched.sense({ time: timeStamp / 1000, up, push }));
}

type Asking = { requestPermission?: () => Promise<'granted' | 'denied'> };
const sensors = globalThis.DeviceMotionEvent as Asking | undefined;
/** Some phones ask the player first, and only during a tap. */
let question: 'open' | 'asked' | 'answered' = sensors?.requestPermission ? 'open' : 'answered';

export function askForMotion(): void {
  if (question !== 'open') return;
  question = 'asked';
  let isAsking = false;
  duringTaps(() => {
    if (!isAsking) {
      isAsking = true;
      sensors!.requestPermission!()
        .then(answer => {
          question = 'answered';
          device.hasMotionSensors = answer === 'granted';
          if (watched) expectMotion();
        })
        .catch(() => {
          isAsking = false;
        });
    }
    return question === 'answered';
  });
}

let isFelt = false;
let note: ReturnType<typeof setTimeout> | undefined;
let touchedAt = Number.NEGATIVE_INFINITY;
/** Only who has read the note knows what a resting finger does; for others it would solve riddles by accident. */
let isTold = false;

/** Tells the player when the phone does not feel how it is moved, and what to do instead. */
function expectMotion(): void {
  if (!device.isPhone || isFelt || question !== 'answered') return;
  const tell = () => {
    if (!watched || isFelt) return;
    device.hasMotionSensors = false;
    clearTimeout(note);
    note = setTimeout(tellWhenCalm, LATE * 1000);
  };
  if (device.hasMotionSensors) setTimeout(tell, SILENCE * 1000);
  else tell();
}

function tellWhenCalm(): void {
  // The sensors of some phones begin late.
  if (isFelt) return;
  if (touches.count) touchedAt = performance.now();
  if (performance.now() - touchedAt < CALM * 1000) {
    note = setTimeout(tellWhenCalm, 500);
    return;
  }
  isTold = true;
  showNote('手机感觉不到动作，按住画面代替', 4);
}

/** Without sensors, a finger that rests on the screen stands for the pose. */
function rest(event: PointerEvent): void {
  touchedAt = performance.now();
  if (!device.isPhone || device.hasMotionSensors || !isTold) return;
  const begins = setTimeout(() => report(true), REST * 1000);
  // One that drags something does not rest.
  const drag = ({ pointerId, clientX, clientY }: PointerEvent) => {
    if (pointerId === event.pointerId && Math.hypot(clientX - event.clientX, clientY - event.clientY) > DRAG)
      clearTimeout(begins);
  };
  const lift = ({ pointerId }: PointerEvent) => {
    if (pointerId !== event.pointerId) return;
    clearTimeout(begins);
    report(false);
    removeEventListener('pointermove', drag);
    for (const end of ENDS) removeEventListener(end, lift);
  };
  addEventListener('pointermove', drag);
  for (const end of ENDS) addEventListener(end, lift);
}
