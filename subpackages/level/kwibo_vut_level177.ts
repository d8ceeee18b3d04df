/** A die with legs: whichever cup is lifted, it has just run next door. Hold down all three cups at once. */
import {
  type Action,
  bezierTo,
  blink,
  call,
  type Ease,
  ease,
  moveBy,
  moveTo,
  type Node,
  node,
  repeat,
  rotateTo,
  type TouchEvent,
  together,
  type Vec,
  vec,
  wait,
} from '../../engine/index.ts';
import { HeldTogether } from './kit/held.ts';
import { wrongMarks } from './kit/marks.ts';

/** Where the middle cup comes down over the die. */
const CLOSED = vec(10, 29);
/** Over the cups. */
const IN_FRONT = 61;
/** Which two cups trade places, and how often. */
const TRICKS: [first: number, second: number, times: number][] = [
  [0, 1, 4],
  [1, 2, 5],
  [0, 2, 6],
];
/** Seconds from one trick to the next. */
const BEAT = 0.5;
/** How far a cup comes forwards or goes back to pass another one. */
const DETOUR = 100;

export class kwibo_vut_level177 extends HeldTogether {
  override looks = 0.01;
  override wrongNode = wrongMarks<kwibo_vut_level177>(level => level.btnNode);
  griddleAudio = 'kwibo_vut_whoosh';
  /** The die. */
  griddleNode = node();
  private homes: Vec[] = [];
  private shuffling = true;
  /** The cup that is up, until its cross is gone. */
  private lifted?: Node;

  override onLoad(): void {
    super.onLoad();
    const { btnNode: cups, homes } = this;
    homes.push(...cups.map(cup => cup.position));
    const [, middle] = cups;
    const [, cross] = this.wrongNode;
    cross.position = cross.position.plus(CLOSED.minus(middle.position));
    middle.run(
      together(moveTo(0.2, CLOSED), rotateTo(0.4, 0)),
      call(() => {
        homes[1] = middle.position;
        this.griddleNode.active = false;
        this.node.run(this.say(middle, '来抓我呀！', 2));
      }),
    );
    this.node.run(
      ...TRICKS.map(([first, second, times]) =>
        repeat(
          times,
          wait(BEAT),
          call(() => this.trick(first, second)),
        ),
      ),
      call(() => {
        this.shuffling = false;
      }),
    );
    for (const cup of cups) cup.on('touch-start', () => this.giggle());
  }

  protected override get counts(): boolean {
    return !this.shuffling;
  }

  /** Two cups trade places and are back before anyone has seen it; the third one hops. */
  private trick(first: number, second: number): void {
    this.play(this.griddleAudio);
    const { btnNode: cups } = this;
    for (const [own, other] of [
      [first, second],
      [second, first],
    ])
      cups[own].run(this.pass(own, other), wait(0.05), this.pass(own, own));
    const third = 3 - first - second;
    const hop = (curve: Ease, ...above: Action[]) =>
      cups[third].run(moveBy(0.1, vec(0, 20), curve), ...above, moveBy(0.1, vec(0, -20), curve));
    if (third === 1) hop(ease.out, blink(0.1, 100));
    else hop(ease.linear, wait(0.05));
  }

  private pass(cup: number, place: number): Action {
    const from = this.btnNode[cup].position;
    const to = this.homes[place];
    const way = to.x - from.x;
    return bezierTo(0.15, from, vec(way / 2, way > 0 ? -DETOUR : DETOUR), to, ease.inRate(2));
  }

  /** With two cups held there is only one place left for it. */
  private giggle(): void {
    const free = this.btnNode.filter(cup => !this.held.has(cup));
    if (free.length === 1 && !this.solved) this.node.run(this.say(free[0], '嘻嘻！'));
  }

  griddleUpAnimation(_event: TouchEvent, code: string): void {
    if (this.solved || this.shuffling || this.lifted) return;
    const cup = this.btnNode[+code - 1];
    this.lifted = cup;
    cup.run(
      moveBy(0.3, vec(0, 70)),
      rotateTo(0.3, 45),
      wait(0.3),
      moveTo(0.2, this.homes[+code - 1]),
      rotateTo(0.3, 0),
      wait(0.3),
      call(() => this.onBtn(undefined, code)),
    );
  }

  /** There it stands, in front of the cup that had closed over it. */
  protected override ending(): void {
    this.griddleNode.active = true;
    this.griddleNode.zOrder = IN_FRONT;
    super.ending();
  }

  protected override refused(): void {
    super.refused(this.lifted);
  }

  protected override showWrong(mark: Node, after: () => void): void {
    super.showWrong(mark, () => {
      after();
      this.lifted = undefined;
    });
  }
}
