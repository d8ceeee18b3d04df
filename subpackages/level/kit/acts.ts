/**
 * The stage answers. A template lists under "acts" what its things do when one of them was refused, while the phone is
 * held as the level asks, and at the end: they say a word, change their face, hop. What a wrong answer has changed is as
 * before a second later.
 */
import {
  type Act,
  type Action,
  type Acts,
  call,
  fadeTo,
  moveBy,
  type Node,
  type Run,
  repeat,
  rotateBy,
  rotateTo,
  scaleTo,
  sequence,
  vec,
  wait,
} from '../../../engine/index.ts';
import { hops, pulses, sways } from './motions.ts';
import { touch } from './places.ts';
import { afterWords, isSpeech, readIn, SPOKEN, speak } from './speech.ts';

/** Seconds that a change takes when the act does not say how many. */
const GLIDE = 0.25;
/** Seconds for which a thing that has answered does not answer again. */
const LATELY = 0.4;

/** Puts back what an act has changed, in so many seconds. */
type Undo = (seconds: number) => void;

const motions: Record<NonNullable<Act['do']>, Action> = {
  hop: hops(2, 30, 0.12),
  shake: sways(3, 14, 0.05),
  swell: pulses(1, 0.15, 1.2),
  nod: repeat(2, rotateBy(0.12, 12), rotateBy(0.12, -12)),
  spin: rotateBy(0.5, 360),
};

export class Acting {
  /** What takes things away from their places, and back. */
  private readonly ways = new Map<Node, Run[]>();
  /** What has made things hop or shake, and since when. */
  private readonly hopping: { thing: Node; run: Run; since: number }[] = [];
  /** How things look at rest that move just now, or are on their way back to that. */
  private readonly resting = new Map<Node, Pick<Node, 'angle' | 'scaleX' | 'scaleY' | 'opacity'>>();
  /** What each thing does just now, and how to put it back. */
  private readonly doing = new Map<Node, { act: Act | Act[]; undo: () => void }>();
  private last?: { thing?: Node; at: number };
  private hushedAt?: number;
  /** What acts because the phone is held as the level asks, and when that last ended. */
  private posed?: Node[];
  private letGo = Number.NEGATIVE_INFINITY;
  /** The clue has been given, and perhaps not all of it has come yet. */
  private isTold = false;
  private clue: Run[] = [];
  private isOver = false;

  constructor(
    private readonly root: Node,
    private readonly acts: Record<string, Acts>,
    private readonly now: () => number,
    private readonly play: (clip: string) => void,
    /** Hears when the clue is given. */
    private readonly told: () => void,
  ) {}

  /** A thing by its name. What is being said just now has "words" of its own, and those are not meant. */
  private find(name: string): Node | undefined {
    return this.root.find(
      name,
      this.root.children.filter(child => !isSpeech(child)),
    );
  }

  /** A wrong answer, perhaps one thing on another. After the first one the stage gives its clue. */
  refuse(thing?: Node, said = ''): void {
    this.giveClue();
    this.answer(thing, said, this.acts.wrong);
  }

  /** What is listed for "tried" happens once, and stays. */
  giveClue(): void {
    if (this.isTold) return;
    this.isTold = true;
    this.clue = this.keep(this.acts.tried);
    this.told();
  }

  private keep(acts: Acts = {}): Run[] {
    return Object.entries(acts).flatMap(([name, act]) => {
      const who = this.find(name);
      if (!who) return [];
      this.doing.get(who)?.undo();
      return this.root.run(...[act].flat().map(step => this.step(who, step)));
    });
  }

  /** All has been said about this touch: whatever else it does brings no acts. */
  hush(): void {
    this.hushedAt = this.now();
  }

  /** The most exact act for a thing is shown, else that for all others. */
  private answer(thing: Node | undefined, said: string, others?: Acts): void {
    const lately = this.last && this.last.thing === thing && this.now() - this.last.at < LATELY;
    if (lately || this.hushedAt === this.now()) return;
    this.last = { thing, at: this.now() };
    const pairs = Object.keys(this.acts).filter(key => thing && key.startsWith(`${thing.name} on `));
    const met = pairs.find(key => {
      const other = this.find(key.slice(`${thing!.name} on `.length));
      return other?.isActiveInTree && touch(thing!, other);
    });
    const acts = this.acts[met ?? ''] ?? this.acts[thing?.name ?? said] ?? others ?? {};
    // It comes first, so that it stays when the answer is taken back.
    if (Object.values(acts).some(act => [act].flat().some(step => step.clue))) this.giveClue();
    this.begin(acts, true);
  }

  /** The phone is held as the level asks: the stage shows that this counts. Let go too early, all is as before. */
  pose(held: boolean): void {
    if (held === !!this.posed) return;
    if (!held) {
      for (const who of this.posed!) this.doing.get(who)?.undo();
      this.posed = undefined;
      this.letGo = this.now();
    } else if (this.now() - this.letGo > LATELY) this.posed = this.begin(this.acts.posed ?? {}, false);
  }

  /** What the pose has begun stays as it is, and the things are free to answer to something else. */
  keepPose(): void {
    for (const who of this.posed ?? []) this.doing.delete(who);
    if (this.posed) this.posed = [];
  }

  /** Things begin to act, and gives which; what `passes` is taken back after a while. */
  private begin(acts: Acts, passes: boolean): Node[] {
    const begun: Node[] = [];
    for (const [name, act] of Object.entries(acts)) {
      const who = this.find(name);
      // Who is still busy with the same answer does not begin it again; something else takes its place.
      if (!who || this.doing.get(who)?.act === act || this.posed?.includes(who)) continue;
      this.doing.get(who)?.undo();
      const steps = [act].flat();
      const backs: Undo[] = [];
      // What goes out of sight does not move any more: it is back at once.
      const time = who.active ? GLIDE : 0;
      const restore = () => {
        story.stop();
        this.doing.delete(who);
        for (const back of [...backs].reverse()) back(time);
      };
      this.doing.set(who, { act, undo: restore });
      begun.push(who);
      const story = this.root.run(
        ...steps.map(step => this.step(who, step, back => backs.push(back))),
        ...(passes
          ? [wait(Math.max(SPOKEN, ...steps.map(step => step.seconds ?? 0))), afterWords(who, this.root), call(restore)]
          : []),
      );
    }
    return begun;
  }

  /** The thing is put in its place by somebody else: no way that it has begun goes on, or back. */
  settle(thing: Node): void {
    for (const way of this.ways.get(thing) ?? []) way.stop();
    this.ways.delete(thing);
  }

  /** A thing comes home: in the middle of a hop it would land beside its place. One that begins only now is seen. */
  land(thing: Node): void {
    for (const hop of this.hopping) if (hop.thing === thing && hop.since < this.now()) hop.run.stop();
  }

  /** A thing that is neither right nor wrong was touched. */
  touch(thing?: Node): void {
    this.answer(thing, '');
  }

  /** The level is solved: what its template lists for "right" happens, and stays. */
  finish(): void {
    this.keepPose();
    this.isOver = true;
    for (const step of this.clue) step.stop();
    for (const { undo } of [...this.doing.values()]) undo();
    this.keep(this.acts.right);
  }

  /** Without `undo` it stays. */
  private step(who: Node, act: Act, undo?: (back: Undo) => void): Action {
    return sequence(
      wait(act.after ?? 0),
      call(() => this.change(who, act, undo)),
    );
  }

  private change(who: Node, act: Act, undo?: (back: Undo) => void): void {
    const { say, pic, text, color, hidden, by, angle, scale, opacity, seconds = GLIDE, sound } = act;
    const { angle: turn, scaleX, scaleY, opacity: alpha } = this.resting.get(who) ?? who;
    /** Steps after which it looks as it does at rest. */
    const restAfter = (...steps: Action[]) => {
      const rest = { angle: turn, scaleX, scaleY, opacity: alpha };
      this.resting.set(who, rest);
      who.run(
        ...steps,
        call(() => this.resting.get(who) === rest && this.resting.delete(who)),
      );
    };
    const look = { pic, text, color, active: hidden === undefined ? undefined : !hidden };
    for (const key of Object.keys(look) as (keyof typeof look)[]) {
      if (look[key] === undefined) continue;
      const before = who[key];
      Object.assign(who, { [key]: look[key] });
      const after = who[key];
      // What has been changed again since then stays.
      undo?.(() => who[key] === after && Object.assign(who, { [key]: before }));
    }
    const glide = (there: Action, back: (time: number) => Action) => {
      const way = who.run(there);
      undo?.(time => {
        way.stop();
        restAfter(back(time));
      });
    };
    if (by) {
      // Ways add up, also when the first is not over yet.
      const ways = this.ways.get(who) ?? [];
      this.ways.set(who, ways);
      ways.push(who.run(moveBy(seconds, vec(...by))));
      undo?.(time => {
        if (this.ways.get(who) === ways) ways.push(who.run(moveBy(time, vec(-by[0], -by[1]))));
      });
    }
    if (angle !== undefined) glide(rotateTo(seconds, angle), time => rotateTo(time, turn));
    if (scale !== undefined) {
      const to = (share: number, time: number) => scaleTo(time, scaleX * share, undefined, scaleY * share);
      glide(to(scale, seconds), time => to(1, time));
    }
    if (opacity !== undefined) glide(fadeTo(seconds, opacity), time => fadeTo(time, alpha));
    // A hidden thing would keep its motions, and make them all at once when it appears. Only what stays can wait for that.
    const motion = who.isActiveInTree || !undo ? act.do : undefined;
    // Hops and shakes add up; beside a turn or a new size there is no rest to come back to.
    if (motion === 'hop' || motion === 'shake')
      this.hopping.push({ thing: who, run: who.run(motions[motion]), since: this.now() });
    else if (motion && (angle !== undefined || scale !== undefined)) who.run(motions[motion]);
    else if (motion) {
      // It ends as it begins, so it begins at rest, though another one may not be over yet.
      if (this.resting.has(who)) Object.assign(who, motion === 'swell' ? { scaleX, scaleY } : { angle: turn });
      restAfter(motions[motion]);
    }
    if (say) speak(who, this.root, say, Math.max(readIn(say), act.seconds ?? 0), act.side, this.isOver);
    if (sound) this.play(sound);
  }
}
