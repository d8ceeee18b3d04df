/** Lets a mouse and a keyboard do what needs two fingers or a phone in the hand. */
import { loop, type Pose, touches } from '../index.ts';
import { frame } from './frame.ts';
import { pretendPose } from './motion.ts';
import { showNote } from './notes.ts';

const POSES: [Pose, string][] = [
  ['SHAKE', '摇一摇手机'],
  ['HANDSTAND', '把手机倒过来'],
  ['ADOWN', '把手机屏幕朝下放'],
  ['FRONT', '把手机平放'],
  ['SIDE_LIE_TOWARD_RIGHT', '把手机向右转，横过来'],
  ['THROW', '把手机向上一抛'],
];
/** A throw is over by itself, after so many seconds. */
const THROW_STAYS = 0.3;

interface Pinned {
  touch: number;
  ring: HTMLElement;
}

const pinned = new Set<Pinned>();

/** A finger that the mouse leaves behind: Shift and click pins it, it can be dragged, and a click lifts it. */
export function claimPointer(event: PointerEvent): boolean {
  if (event.pointerType !== 'mouse') return false;
  const held = [...pinned].find(finger => finger.ring === event.target);
  if (!held && !event.shiftKey) return false;
  const finger = held ?? pin(event);
  let moved = !held;
  const follow = (move: PointerEvent) => {
    moved = true;
    put(finger.ring, move);
    touches.move(finger.touch, frame.place(move.clientX, move.clientY));
  };
  const release = () => {
    removeEventListener('pointermove', follow);
    if (!moved) lift(finger);
  };
  addEventListener('pointermove', follow);
  addEventListener('pointerup', release, { once: true });
  return true;
}

function pin(event: PointerEvent): Pinned {
  const ring = document.createElement('div');
  ring.className = 'finger';
  frame.element.append(ring);
  put(ring, event);
  const finger = { ring, touch: touches.start(frame.place(event.clientX, event.clientY)) };
  pinned.add(finger);
  return finger;
}

function put(ring: HTMLElement, { clientX, clientY }: PointerEvent): void {
  const at = frame.place(clientX, clientY).times(frame.scale);
  ring.style.left = `${at.x}px`;
  ring.style.top = `${frame.height - at.y}px`;
}

function lift(finger: Pinned): void {
  pinned.delete(finger);
  finger.ring.remove();
  touches.end(finger.touch);
}

function liftAll(): void {
  for (const finger of [...pinned]) lift(finger);
}

export function watchKeys(): void {
  let held: string | undefined;
  const end = () => {
    if (!held) return;
    held = undefined;
    pretendPose();
    showNote('');
  };
  addEventListener('keydown', event => {
    if (event.target instanceof HTMLInputElement || event.repeat || event.ctrlKey || event.metaKey) return;
    if (event.key === 'Escape') liftAll();
    const [pose, text] = POSES[Number(event.key) - 1] ?? [];
    if (!pose) return;
    held = event.key;
    pretendPose(pose);
    showNote(`${text}…`);
    if (pose === 'THROW') setTimeout(() => held === event.key && pretendPose(), THROW_STAYS * 1000);
  });
  addEventListener('keyup', event => event.key === held && end());
  // In a frame of another page the keys come only after a click, and the game keeps its clicks from the browser.
  addEventListener('pointerdown', () => document.hasFocus() || focus());
  addEventListener('blur', end);
  // The game itself lets go of all fingers when a level is solved or a scene ends.
  loop.every(0, () => touches.count || liftAll());
}

/** A small question mark beside the frame, where a wide window has room for it, tells of all this. */
export function offerHelp(): void {
  const help = document.createElement('details');
  help.id = 'help';
  const mark = document.createElement('summary');
  mark.textContent = '?';
  mark.title = '用鼠标和键盘怎么玩';
  const list = document.createElement('ul');
  const lines = [
    ['Shift + 点击', '留下一根手指；可以拖动，再点一下就松开'],
    ['Esc', '松开所有手指'],
    ...POSES.map(([, text], i) => [`按住 ${i + 1}`, text]),
  ];
  for (const [keys, text] of lines) {
    const line = document.createElement('li');
    const key = document.createElement('kbd');
    key.textContent = keys;
    line.append(key, text);
    list.append(line);
  }
  help.append(mark, list);
  frame.page.append(help);
}
