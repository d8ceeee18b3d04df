/** Everybody counts the balls on a pool table, but the colour that fills the picture is the green of its cloth. */
import {
  blink,
  call,
  ease,
  moveBy,
  moveTo,
  node,
  nodes,
  scaleTo,
  type TouchEvent,
  together,
  vec,
} from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { wrongMark } from './kit/marks.ts';

/** How far a touched ball rolls, in units. */
const ROLL = 16;
/** Seconds in which the balls drop into the pockets. */
const DROP = 0.5;

export class kwibo_vut_level169 extends FlagLock {
  override right = 6;
  /** A cube of chalk that is no colour of the list. */
  img = node();
  wrongNode1 = wrongMark<kwibo_vut_level169>(level => level.img);
  /** A line round the cloth. */
  lineNode = node();
  ballNode = nodes(12);
  pocketNode = nodes(6);
  /** The cross of the chalk is showing. */
  private busy = false;

  protected override solve(): void {
    this.solved = true;
    this.lineNode.active = true;
    this.lineNode.run(
      blink(1, 3),
      call(() => this.showRight()),
    );
  }

  playFalseAction(): void {
    if (this.solved || this.busy || this.crossed.size) return;
    this.busy = true;
    this.refused(this.img);
    this.showWrong(this.wrongNode1, () => {
      this.busy = false;
    });
  }

  onBall({ target }: TouchEvent): void {
    if (!this.solved) target!.run(moveBy(0.15, vec(ROLL, 0), ease.out), moveBy(0.3, vec(-ROLL, 0), ease.smooth));
  }

  /** All balls drop into the nearest pocket, and the cloth opens its eyes. */
  protected override ending(): void {
    for (const ball of this.ballNode) {
      const [pocket] = [...this.pocketNode].sort(
        (a, b) => a.position.distance(ball.position) - b.position.distance(ball.position),
      );
      ball.run(
        together(moveTo(DROP, pocket.position, ease.sineIn), scaleTo(DROP, 0.2)),
        call(() => ball.destroy()),
      );
    }
    super.ending();
  }
}
