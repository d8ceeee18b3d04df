/**
 * Hedgehogs sleep in rows, and a sign says that the lane between them is the shortest way from the ball of wool to the
 * cat; but there sits one more. The lawn round them is empty: hold the arrows and roll the ball round the outside.
 * The cat wanted the wool for knitting, and its needles are those of a hedgehog.
 */
import { type Box, type Node, node, nodes, type Vec, vec } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';
import { watchHeld } from './kit/gestures.ts';
import { hops } from './kit/motions.ts';
import { isAround } from './kit/places.ts';

/** One step of the ball, in units, and the seconds between two. */
const STEP = { way: 5, seconds: 0.05 };
/** Left, right, up and down, in the order of the buttons. */
const WAYS = [vec(-1, 0), vec(1, 0), vec(0, 1), vec(0, -1)];
/** Walls from this one on are hedges: they only stop the ball. */
const FIRST_HEDGE = 32;
/** Seconds that the ball rests when a hedge has stopped it. */
const REST = 0.2;
/** How near to the cat the ball must come, to each side, and the seconds between two looks. */
const EXIT = { reach: 50, seconds: 1 };

export class kwibo_vut_level120 extends SingleLock {
  ballNode = node();
  startPos = node();
  endPos = node();
  btnNode = nodes(4);
  /** Hedgehogs, the first in the lane; and then the hedges. */
  boxNode = nodes(36);
  private walls: Box[] = [];
  private restsUntil = 0;

  override onLoad(): void {
    this.walls = this.boxNode.map(wall => wall.sizeBox());
    const held = this.btnNode.map(watchHeld);
    this.ballNode.on('touch-start', () => this.react({ target: this.ballNode }));
    for (const hedgehog of this.boxNode.slice(0, FIRST_HEDGE))
      hedgehog.on('touch-start', () => this.open && hedgehog.run(hops(1, 10, 0.1)));
    this.goal(() => isAround(this.ballNode, this.endPos, -EXIT.reach, -EXIT.reach), undefined, EXIT.seconds);
    this.poll(STEP.seconds, () => {
      if (!this.open || this.time < this.restsUntil) return;
      const from = this.ballNode.position;
      for (const [i, way] of WAYS.entries()) if (held[i]()) this.roll(way, from);
    });
  }

  private roll(way: Vec, from: Vec): void {
    const { ballNode: ball } = this;
    ball.position = ball.position.plus(way.times(STEP.way));
    ball.angle += (way.x || way.y) * STEP.way * 2;
    const hit = this.walls.findIndex(wall => wall.meets(ball.sizeBox()));
    if (hit < 0) return;
    if (hit < FIRST_HEDGE) this.rouse(this.boxNode[hit]);
    else {
      ball.position = way.x ? vec(from.x, ball.y) : vec(ball.x, from.y);
      this.restsUntil = this.time + REST;
    }
  }

  private rouse(hedgehog: Node): void {
    this.ballNode.position = this.startPos.position;
    if (hedgehog !== this.boxNode[0]) this.node.run(this.say(hedgehog, '谁的毛衣？'));
    this.refuse(undefined, hedgehog);
  }
}
