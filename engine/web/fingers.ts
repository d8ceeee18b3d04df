/** Hands the browser's pointers to the game as fingers, inside the browser's own events. */
import { loop, touches } from '../index.ts';
import { frame } from './frame.ts';
import { leaveTyping } from './typing.ts';

/** A resting finger trembles; it counts as moved once it is this far off, in CSS pixels. */
const TREMBLE = 1.5;

/** All that looks at fingers from time to time has looked once when a frame ends more than so many seconds later. */
const LOOK = 0.051;
/** By then there has mostly been such a frame. */
const FRAMES = 0.07;

interface Finger {
  touch: number;
  /** When it came down, by the clock of the game. */
  since: number;
  x: number;
  y: number;
  moved: boolean;
}

const fingers = new Map<number, Finger>();
/** A tap on a trackpad is over within a frame: it rests until the game has seen it, or until the next one comes. */
let click: Finger | undefined;

/** A desk computer's extra fingers may claim a click before it becomes a touch. */
type Claim = (event: PointerEvent) => boolean;

export function watchFingers(claims: Claim): void {
  const { element, page } = frame;
  element.addEventListener('pointerdown', event => {
    if (event.target instanceof HTMLInputElement || event.button !== 0) return;
    event.preventDefault();
    const { clientX: x, clientY: y } = event;
    // As the player sees it: without the keyboard the page may lie elsewhere.
    const at = frame.place(x, y);
    endClick();
    leaveTyping();
    if (claims(event)) return;
    lift(event, true);
    element.setPointerCapture(event.pointerId);
    const touch = touches.start(at);
    // A finger that still rests there from before a change of scene has lost its number to this one.
    for (const [pointer, old] of fingers) if (old.touch === touch) fingers.delete(pointer);
    fingers.set(event.pointerId, { touch, since: loop.time, x, y, moved: false });
  });
  element.addEventListener('pointermove', event => {
    const finger = fingers.get(event.pointerId);
    if (!finger) return;
    finger.moved ||= Math.hypot(event.clientX - finger.x, event.clientY - finger.y) >= TREMBLE;
    if (finger.moved) touches.move(finger.touch, frame.place(event.clientX, event.clientY));
  });
  element.addEventListener('pointerup', event => lift(event, false));
  element.addEventListener('pointercancel', event => lift(event, true));
  element.addEventListener('lostpointercapture', event => lift(event, true));
  addEventListener('blur', cancelAll);
  document.addEventListener('visibilitychange', () => document.hidden && cancelAll());
  // A finger that rests for long opens no menu; a mouse that asks for one has let go of what it held.
  page.addEventListener('contextmenu', event => {
    event.preventDefault();
    if ((event as PointerEvent).pointerType === 'mouse') cancelAll();
  });
  for (const kind of ['touchstart', 'touchmove', 'gesturestart', 'dragstart', 'selectstart', 'dblclick'])
    page.addEventListener(kind, stay, { passive: false });
  // So do browsers tell of two fingers that spread on a trackpad. Other turns may scroll a page around the game.
  page.addEventListener('wheel', event => event.ctrlKey && stay(event), { passive: false });
}

/** No scrolling, zooming, selecting or dragging of the page. */
function stay(event: Event): void {
  if (event.target instanceof HTMLInputElement || !event.cancelable) return;
  if (event.target instanceof Element && event.target.closest('#help')) return;
  event.preventDefault();
}

function lift(event: PointerEvent, taken: boolean): void {
  const finger = fingers.get(event.pointerId);
  if (!finger) return;
  fingers.delete(event.pointerId);
  if (taken) touches.cancel(finger.touch);
  else if (event.pointerType === 'mouse' && !finger.moved) {
    click = finger;
    endSeen(finger);
  } else touches.end(finger.touch, finger.moved ? frame.place(event.clientX, event.clientY) : undefined);
}

/** Safari copies and opens pages out of a timer that a tap has set, but not out of a frame. */
function endSeen(finger: Finger): void {
  if (click !== finger) return;
  const age = loop.time - finger.since;
  if (age > LOOK) endClick();
  else setTimeout(endSeen, (FRAMES - age) * 1000, finger);
}

function endClick(): void {
  if (click) touches.end(click.touch);
  click = undefined;
}

function cancelAll(): void {
  for (const { touch } of fingers.values()) touches.cancel(touch);
  fingers.clear();
}
