/**
 * Plays by what a hand can do: each line is one gesture, such as "drag noodles to kettle" or "pose HANDSTAND 1.2".
 * The words are explained in subpackages/level/README.md.
 */
import { device, director, EditBox, loop, type Node, type Pose, touches, type Vec, vec } from '../../engine/index.ts';

const FRAME = 1 / 60;
/** Most seconds to wait for something to appear. */
const PATIENCE = 30;

/** No finger leaves the screen. */
function onScreen({ x, y }: Vec): Vec {
  const { left, bottom, right, top } = director.world.ownBox;
  return vec(Math.min(right, Math.max(left, x)), Math.min(top, Math.max(bottom, y)));
}

export class Player {
  /** How far beside its middle things are dropped on a target, as a share of its size. */
  beside = 0;
  /** Seconds for which a finger that taps stays down. */
  rests = 0.05;
  /** Frames that a finger takes for one drag. */
  pace = 14;
  /** Where fingers have come down. */
  readonly pressed: Vec[] = [];
  private readonly fingers = new Map<string, { id: number; at: Vec }>();
  private tellPose?: (held: boolean) => void;
  private watched?: Pose;
  private pose?: Pose;
  /** What the last gestures failed to do, in words for whoever wrote them. */
  readonly remarks = new Set<string>();
  /** The thing that the next finger is meant for. */
  private aim?: Node;

  constructor(
    /** Names and places are looked up in here. */
    public root: Node,
  ) {
    device.watchPose = (pose, held) => {
      this.watched = pose;
      this.tellPose = held;
      held(this.pose === pose);
    };
    device.stopWatchingPose = () => {
      this.watched = undefined;
    };
  }

  step(seconds: number): void {
    for (let t = 0; t < seconds - 1e-6; t += FRAME) loop.step(FRAME);
  }

  do(line: string): void {
    const [verb, ...words] = line.trim().split(/\s+/);
    const gesture = this.gestures[verb];
    if (!gesture)
      throw new Error(`"${line}": no gesture "${verb}"; there are ${Object.keys(this.gestures).join(', ')}`);
    this.aim = undefined;
    gesture(words);
  }

  /** Says why a finger did not reach what it was meant for. */
  private remark(aim: Node, at: Vec): void {
    const hit = touches.under(at);
    const isWithin = (inner: Node | undefined, outer: Node): boolean =>
      !!inner && (inner === outer || isWithin(inner.parent, outer));
    if (!aim.isActiveInTree) this.remarks.add(`"${aim.name}" is hidden`);
    else if (!hit) this.remarks.add(`"${aim.name}" takes no touches`);
    else if (isWithin(hit, aim) || isWithin(aim, hit)) return;
    else if (aim.listens) this.remarks.add(`"${aim.name}" lies under "${hit.name}", which took the touch`);
    else this.remarks.add(`"${aim.name}" takes no touches; "${hit.name}" took it`);
  }

  private readonly gestures: Record<string, (words: string[]) => void> = {
    // tap NAME · tap NAME 3 times · tap 100,-200
    tap: ([where, times = '1']) => {
      for (let i = 0; i < +times; i++) {
        this.press('tap', this.place(where));
        this.step(this.rests);
        this.lift('tap');
        this.step(0.05);
      }
    },
    // drag NAME to NAME · drag NAME to NAME+30,-20 · drag NAME by 300,0 · drag NAME to 100,200
    drag: ([what, how, where]) => {
      const from = this.place(what);
      const thing = this.aim;
      const start = thing?.position;
      const stays = () => thing?.isActiveInTree && start!.distance(thing.position) < 1;
      this.press('drag', from);
      this.glide('drag', how === 'by' ? from.plus(this.way(where)) : this.drop(where));
      const stayed = stays();
      this.lift('drag');
      this.step(0.15);
      if (stayed) this.remarks.add(`"${what}" did not follow the finger`);
      else if (stays()) this.remarks.add(`"${what}" went back from "${where}" to its place`);
    },
    // hold NAME: the finger stays down, so that more can follow
    hold: ([where]) => {
      if (this.fingers.has(where)) this.lift(where);
      this.press(where, this.place(where));
    },
    // move NAME by 0,100 · move NAME to NAME: the finger that holds NAME
    move: ([finger, how, where]) =>
      this.glide(finger, how === 'by' ? this.fingers.get(finger)!.at.plus(this.way(where)) : this.place(where)),
    // lift NAME · lift
    lift: ([finger]) => {
      for (const name of finger ? [finger] : [...this.fingers.keys()]) this.lift(name);
    },
    // swipe NAME left · swipe NAME left 300
    swipe: ([what, direction, length = '200']) => {
      const way = { left: vec(-1, 0), right: vec(1, 0), up: vec(0, 1), down: vec(0, -1) }[direction]!.times(+length);
      this.press('swipe', this.place(what));
      this.glide('swipe', this.fingers.get('swipe')!.at.plus(way));
      this.lift('swipe');
    },
    // rub NAME · rub NAME 3: to and fro over the whole thing, for so many seconds
    rub: ([what, seconds = '3']) => {
      this.aim = this.node(what);
      const box = this.aim.worldBox();
      this.press('rub', vec(box.left + 5, box.center.y));
      const end = loop.time + +seconds;
      for (let i = 0; loop.time < end; i++) {
        const row = box.bottom + ((i * 0.13) % 1) * box.height;
        this.glide('rub', vec(i % 2 ? box.left + 5 : box.right - 5, row));
      }
      this.lift('rub');
    },
    // pinch NAME out · pinch NAME in 3: two fingers, so many times as far apart at the end
    pinch: ([what, way, ratio = '2.5']) => {
      this.aim = this.node(what);
      const { center, width } = this.aim.worldBox();
      const near = Math.max(10, Math.min(width * 0.15, 60));
      const [from, to] = way === 'out' ? [near, near * +ratio] : [near * +ratio, near];
      this.press('a', center.plus(-from, 0));
      this.press('b', center.plus(from, 0));
      for (let i = 1; i <= this.pace; i++) {
        const gap = from + ((to - from) * i) / this.pace;
        this.move('a', center.plus(-gap, 0));
        this.move('b', center.plus(gap, 0));
        this.step(FRAME);
      }
      this.lift('a');
      this.lift('b');
    },
    // wait 2 · wait NAME: until it is on the stage
    wait: ([what]) => {
      if (+what >= 0) this.step(+what);
      else for (let t = 0; t < PATIENCE && !this.node(what).isActiveInTree; t += FRAME) this.step(FRAME);
    },
    // pose SHAKE 1 · pose HANDSTAND (stays) · pose none
    pose: ([pose, seconds]) => {
      this.hold(pose === 'none' ? undefined : (pose as Pose));
      this.step(seconds ? +seconds : 0.05);
      if (seconds) this.hold(undefined);
    },
    // enter 520: digit by digit on a keypad
    enter: ([digits]) => {
      for (const digit of digits) this.do(`tap numBtn${digit}`);
    },
    // type 苹果 in NAME
    type: words => {
      const box = this.node(words.at(-1)!).getAll(EditBox)[0];
      box.typed(words.slice(0, -2).join(' '));
      this.step(0.05);
    },
    // clock 09:05
    clock: ([time]) => {
      const [hours, minutes] = time.split(':').map(Number);
      device.now = () => new Date(2027, 0, 1, hours, minutes);
    },
  };

  private hold(pose?: Pose): void {
    this.pose = pose;
    if (this.watched) this.tellPose?.(pose === this.watched);
  }

  private press(finger: string, to: Vec): void {
    const at = onScreen(to);
    if (this.aim && at.distance(to) > 1) this.remarks.add(`"${this.aim.name}" lies outside the screen`);
    else if (this.aim) this.remark(this.aim, at);
    this.pressed.push(at);
    this.fingers.set(finger, { id: touches.start(at), at });
    this.aim = undefined;
    this.step(FRAME);
  }

  private move(finger: string, to: Vec): void {
    const held = this.fingers.get(finger);
    if (!held) throw new Error(`no finger is on "${finger}"`);
    held.at = onScreen(to);
    touches.move(held.id, held.at);
  }

  private glide(finger: string, to: Vec): void {
    const from = this.fingers.get(finger)!.at;
    for (let i = 1; i <= this.pace; i++) {
      this.move(finger, from.plus(to.minus(from).times(i / this.pace)));
      this.step(FRAME);
    }
  }

  private lift(finger: string): void {
    const held = this.fingers.get(finger);
    if (held) touches.end(held.id, held.at);
    this.fingers.delete(finger);
    this.step(FRAME);
  }

  node(name: string): Node {
    const found = name.split('/').reduce<Node | undefined>((at, part) => at?.find(part), this.root);
    if (!found) throw new Error(`there is no "${name}" to touch`);
    return found;
  }

  private way(text: string): Vec {
    const [x, y] = text.split(',').map(Number);
    return vec(x, y);
  }

  /** Nobody hits the very middle of a thing. */
  private drop(where: string): Vec {
    const at = this.place(where);
    if (/[+,]/.test(where)) return at;
    const { width, height } = this.node(where).worldBox();
    return at.plus(this.beside * width, this.beside * height);
  }

  /** "name", "name+30,-20" or "100,200" (from the middle of the level), in world space. */
  private place(text: string): Vec {
    this.aim = undefined;
    if (/^-?\d+(\.\d+)?,/.test(text)) return this.root.pointToWorld(this.way(text));
    const [, name, offset] = /^([^+]+)(?:\+(.*))?$/.exec(text)!;
    this.aim = this.node(name);
    const middle = this.aim.worldBox().center;
    return offset ? middle.plus(this.way(offset)) : middle;
  }
}
