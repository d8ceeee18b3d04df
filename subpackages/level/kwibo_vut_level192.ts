/**
 * His ball always ends up on the floor, and rolls past under the hoop. So let the hoop lie down: tap it twice, then
 * tap him to throw.
 */
import { call, ease, moveTo, type Node, node, nodes, rotateTo, scaleTo, together, vec } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';
import { lateTips } from './frame/Level.ts';
import { emerge, swap } from './kit/motions.ts';

/** The ball's way: up, down before his feet, and along the floor. */
const THROW = [moveTo(0.1, vec(-139, 101)), moveTo(0.3, vec(-30, -182)), moveTo(0.9, vec(246, -182))];
/** How it turns on its way. */
const SPIN = { degrees: 90, seconds: 0.1, times: 13 };
/** Past this the ball is in the net. */
const SCORED = 170;
/** Where the stand comes to lie, and how far it leans before that. */
const LYING = vec(160, -140);
const LEANING = -9;

export class kwibo_vut_level192 extends SingleLock {
  override tips = lateTips;
  man = node();
  /** Him before the throw, with the ball that he holds, and after it. */
  img1 = node();
  held = node();
  img2 = node();
  ball = node();
  clickArea = node();
  /** Ring and net upright, leaning and lying. */
  ballHoop = nodes(3);
  ballTree = node();
  private amount = 0;
  private thrown = false;
  /** The hoop lies in the ball's way. */
  private canWin = false;

  override onLoad(): void {
    // Carried to the hoop, the ball slips out of his hands, until the hoop lies down to meet it.
    this.man.on('touch-cancel', () => {
      if (this.canWin) this.manClick();
      else if (!this.thrown) this.react({ target: this.held });
    });
    this.goal(() => this.canWin && this.ball.x > SCORED, undefined, 0);
  }

  /** Nobody can pull it down, but it is ticklish. */
  override pulledAt(thing: Node): void {
    if (thing === this.clickArea && !this.canWin && !this.thrown) this.refused(undefined, '= pulled');
  }

  clickAreaClick(): void {
    if (this.thrown || this.canWin) return;
    const [upright, leaning, lying] = this.ballHoop;
    this.amount++;
    if (this.amount === 1) {
      this.node.run(swap(upright, leaning));
      this.ballTree.run(rotateTo(0.2, LEANING));
      this.react({ target: this.clickArea });
      return;
    }
    this.canWin = true;
    leaning.active = false;
    this.ballTree.run(together(rotateTo(0.3, -90), moveTo(0.3, LYING)));
    this.node.run(emerge(lying, 0.3), this.say(this.ballTree.find('board')!, '我躺平了！'));
  }

  manClick(): void {
    if (this.thrown) return;
    this.thrown = true;
    this.node.run(swap(this.img1, [this.img2, this.ball]));
    this.schedule(
      () => {
        this.ball.angle += SPIN.degrees;
      },
      SPIN.seconds,
      SPIN.times,
    );
    this.ball.run(
      ...THROW,
      call(() => {
        if (!this.canWin) this.miss();
      }),
    );
  }

  private miss(): void {
    this.refuse();
    this.startOver(0.8);
  }

  /** The net gives way to the ball. */
  protected override ending(): void {
    this.ballHoop[2].run(scaleTo(0.25, 1, ease.linear, 1.4));
    super.ending();
  }
}
