/** A basketball and a beef ball lie on a trapdoor. Pull it open, see which jumps higher, and tap it when all is still. */
import { call, moveTo, type Node, node, nodes, vec, view } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import type { Answer } from './kit/marks.ts';
import { pulses } from './kit/motions.ts';

const FLOOR = -430;
/** Inner edge of a board, beyond which nothing carries its ball any more. */
const OPEN = 170;
/** How high each ball jumps first, and then both of them; with the seconds that the ways up and down take. */
const FIRST = [-80, 0];
const JUMPS = [
  { up: 0.35, to: -100, down: 0.3 },
  { up: 0.25, to: -200, down: 0.2 },
  { up: 0.2, to: -350, down: 0.15 },
  { up: 0.15, to: -415, down: 0.1 },
];

export class kwibo_vut_level311 extends TouchSetup {
  override rightOn = 'thing' as const;
  override rightAt = vec(25, -50);
  /** The boards, left and right, and the balls on them. */
  itemArrayNode = nodes(2);
  ballArrayNode = nodes(2);
  /** The balls as one sees them: each rides on its board for as long as that carries it. */
  carriedNode = nodes(2);
  steamNode = node();
  private readonly dropped = new Set<Node>();

  override onLoad(): void {
    super.onLoad();
    this.itemArrayNode.forEach((board, i) => {
      const side = i ? 1 : -1;
      const home = board.x;
      const edge = (x: number) => side * x - board.width / 2;
      this.setUpTouch(board, i ? 3 : 1, {
        way: ({ x }, from) => (edge(x) > 0 && side * x < view.width / 2 ? vec(x, from.y) : from),
        moved: () => {
          const ball = this.ballArrayNode[i];
          if (this.dropped.has(ball)) return;
          const ride = Math.max(0, Math.min(edge(board.x), OPEN) - Math.abs(ball.x));
          this.carriedNode[i].x = side * ride;
          if (edge(board.x) > OPEN) this.drop(i);
        },
        lifted: tapped => {
          if (tapped) this.onBtn({ target: board }, i ? 3 : 1);
          else if (board.x === home) this.node.run(this.say(this.ballArrayNode[i], '得往边上拉！'));
        },
      });
    });
  }

  /** Both balls fall; which one jumps higher is still to be tapped. */
  protected override solveByItself(): void {
    this.drop(0);
    this.drop(1);
  }

  private drop(i: number): void {
    const ball = this.ballArrayNode[i];
    if (this.dropped.has(ball)) return;
    this.dropped.add(ball);
    const fly = (seconds: number, y: number) => moveTo(seconds, vec(ball.x, y));
    const land = (seconds: number) => [
      fly(seconds, FLOOR),
      call(() => {
        this.play(this.btnAudio);
        if (i) this.steamNode.run(pulses(1, 0.1, 1.6));
      }),
    ];
    this.carriedNode[i].run(moveTo(0.2, vec()));
    ball.run(
      ...land(0.5),
      fly(0.45, FIRST[i]),
      ...land(0.4),
      ...JUMPS.flatMap(({ up, to, down }) => [fly(up, to), ...land(down)]),
      call(() => {
        if (i) this.finished = true;
      }),
    );
  }

  /** A ball falls only by itself. */
  override pulledAt(thing: Node): void {
    if (this.solved || !this.ballArrayNode.includes(thing)) super.pulledAt(thing);
    else this.node.run(this.say(thing, this.dropped.has(thing) ? '停稳了，点赢家！' : '地板不开，掉不下去！'));
  }

  /** Nobody is judged while a board is in the hand, or before both balls have fallen. */
  override onBtn(answer: Answer, code: string | number): void {
    if (this.moving) return;
    super.onBtn(answer, this.dropped.size < 2 ? 1 : code);
  }
}
