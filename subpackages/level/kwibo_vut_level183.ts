/** An ant bites a corner off a biscuit of 15 by 9 to shorten its lap. The edges of the bite are as long: still 48. */
import { fadeIn, forever, moveTo, node, nodes, type Run, rotateTo, vec, wait } from '../../engine/index.ts';
import { TrapCounter } from './kit/counter.ts';

/** How fast the ant runs, in units a second. */
const SPEED = 190;

export class kwibo_vut_level183 extends TrapCounter {
  override number = '48';
  /** The edges of the bite, and those of the whole biscuit that they complete. */
  lineNode = nodes(5);
  /** The biscuit: beside the bite, and below it. */
  figureNode = nodes(2);
  antNode = node();
  /** The same ant with all that biscuit in it. */
  roundNode = node();
  private running?: Run;

  override onLoad(): void {
    this.lap(SPEED);
  }

  /** The ant sets off from the start. */
  private lap(speed: number): void {
    const { left, right, top, bottom } = this.figureNode[0].parentBox();
    const below = this.figureNode[1].parentBox();
    const corners = [
      vec(left, top),
      vec(right, top),
      vec(right, below.top),
      vec(below.right, below.top),
      vec(below.right, bottom),
      vec(left, bottom),
      vec(left, top),
    ];
    const way = corners.slice(1).flatMap((to, i) => {
      const from = corners[i];
      const angle = [0, 90, 0, 90, 180, 270][i];
      return [rotateTo(0.1, angle), moveTo(to.distance(from) / speed, to)];
    });
    this.running?.stop();
    this.antNode.angle = 0;
    this.antNode.position = corners[0];
    this.running = this.antNode.run(forever(...way, wait(0.5), rotateTo(0, -90)));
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
    this.lap(SPEED / 2);
    this.roundNode.run(forever(rotateTo(0.25, 9), rotateTo(0.25, -9)));
    this.scheduleOnce(() => this.showRight(), 2);
  }
}
