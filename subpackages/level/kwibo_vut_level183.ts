/**
 * An ant bites into a biscuit of 12 by 8 to shorten its lap, and runs as far as the number says. The way into the bite
 * and out again comes on top of the 40: it is 48.
 */
import { fadeIn, forever, moveTo, node, nodes, rotateBy, rotateTo, vec, wait } from '../../engine/index.ts';
import { TrapCounter } from './kit/counter.ts';

/** How long a centimetre of the biscuit is, in units. */
const CENTIMETRE = 36;
/** How fast the ant runs after the number, in centimetres a second. */
const SPEED = 30;

export class kwibo_vut_level183 extends TrapCounter {
  override number = '48';
  /** The walls and the floor of the bite, and the edges of the whole biscuit. */
  lineNode = nodes(5);
  /** The biscuit: below the bite, to its left and to its right. */
  figureNode = nodes(3);
  antNode = node();
  thinNode = node();
  /** The same ant with all that biscuit in it; in the end it has had the rest as well. */
  roundNode = node();
  /** Little ants that run their laps around it. */
  teamNode = node();
  /** Where the ant's last words come from, beside the sign. */
  voiceNode = node();
  /** How far the ant has come, in centimetres. */
  private way = 0;

  override onLoad(): void {
    this.way = Number(this.countLabel.text);
    this.place();
  }

  override update(dt: number): void {
    super.update(dt);
    const left = Number(this.countLabel.text) - this.way;
    if (left === 0) return;
    this.way += Math.sign(left) * Math.min(Math.abs(left), SPEED * dt);
    this.place();
  }

  /** Down from the start, along below, and home by way of the bite. */
  private place(): void {
    const [below, before, behind] = this.figureNode.map(part => part.parentBox());
    const corners = [
      vec(below.left, before.top),
      vec(below.left, below.bottom),
      vec(below.right, below.bottom),
      vec(below.right, behind.top),
      vec(behind.left, behind.top),
      vec(behind.left, below.top),
      vec(before.right, below.top),
      vec(before.right, before.top),
      vec(below.left, before.top),
    ];
    let rest = (this.way % Number(this.number)) * CENTIMETRE;
    let side = 0;
    while (rest >= corners[side].distance(corners[side + 1])) {
      rest -= corners[side].distance(corners[side + 1]);
      side++;
    }
    const [from, to] = [corners[side], corners[side + 1]];
    const part = rest / from.distance(to);
    this.antNode.position = vec(from.x + (to.x - from.x) * part, from.y + (to.y - from.y) * part);
    // At home it stands on the edge where it began.
    this.antNode.angle = side + rest === 0 ? 0 : [270, 180, 90, 0, 270, 0, 90, 0][side];
  }

  protected override solve(): void {
    this.solved = true;
    const [side, top, ...others] = this.lineNode;
    side.run(moveTo(1, vec(348, 216)));
    top.run(moveTo(1, vec(-185, 255)));
    for (const line of others) {
      line.active = true;
      line.run(wait(1), fadeIn(0.5));
    }
    this.thinNode.active = false;
    this.roundNode.active = true;
    this.roundNode.run(forever(rotateTo(0.25, 9), rotateTo(0.25, -9)));
    this.teamNode.run(forever(rotateBy(4, -360)));
    this.node.run(this.say(this.voiceNode, '越咬越长！\n多跑8厘米！', 2, 'right'));
    this.scheduleOnce(() => this.showRight(), 2);
  }
}
