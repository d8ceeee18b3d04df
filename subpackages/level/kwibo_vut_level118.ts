/**
 * A wheel of fortune without a first prize: one field is blank. The prize stands in the question; put it on the wheel,
 * and then spin.
 */
import {
  fadeOut,
  labels,
  moveBy,
  node,
  part,
  remove,
  rotateBy,
  rotateTo,
  scaleTo,
  together,
  vec,
} from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { onLift } from './kit/gestures.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { wrongMark } from './kit/marks.ts';

/** Seconds that the wheel spins. */
const SPIN = 3;
/** Degrees a second at which the speed is counted. */
const PACE = 600;
/** Where the prize lies in the blank field when the wheel stands; a fingertip above and below it counts too. */
const BLANK = { left: 98, right: 172, bottom: 190, top: 223 };
const FINGERTIP = 45;

export class kwibo_vut_level118 extends Level {
  override tips = [];
  dragNode = part(kwibo_vut_TouchDragger);
  luckDialNode = node();
  slotNode = node();
  scrapNode = node();
  signNode = node();
  startBtn = node();
  wrongNode = wrongMark();
  /** What the other fields say. */
  thanksLabel = labels(7);
  private spinning = false;
  /** Seconds since the wheel was started. */
  private turned = 0;
  private placed = false;

  override onLoad(): void {
    const { node: prize } = this.dragNode;
    onLift(prize, () => {
      if (this.placed || this.fits) return;
      if (this.spinning) this.node.run(this.say(this.signNode, '停了再贴！'));
      else this.refused(prize);
    });
    this.poll(0, () => {
      if (!this.placed && !this.dragNode.getMoveState() && this.fits) this.fillIn();
    });
    this.luckDialNode.on('touch-start', () => !this.spinning && !this.solved && this.refused(this.luckDialNode));
  }

  private get fits(): boolean {
    const { x, y } = this.dragNode.node;
    const { left, right, bottom, top } = BLANK;
    return x > left && x < right && y > bottom - FINGERTIP && y < top + FINGERTIP;
  }

  private fillIn(): void {
    const { node: prize } = this.dragNode;
    this.placed = true;
    this.dragNode.stopMove();
    prize.moveInto(this.slotNode, true);
    prize.position = vec();
    prize.color = '#dd5338';
    prize.run(together(rotateTo(0.2, 0), scaleTo(0.2, 0.9)));
  }

  onBtn(): void {
    this.turned = 0;
    this.spinning = true;
  }

  override update(dt: number): void {
    super.update(dt);
    if (!this.spinning) return;
    const { luckDialNode: dial } = this;
    this.turned += dt;
    if (this.turned < SPIN) {
      dial.angle += PACE * (this.turned + (this.turned < 1 ? 0.5 : 1)) * dt;
      return;
    }
    dial.angle = 0;
    this.spinning = false;
    if (this.solved) return;
    if (this.placed) this.showRight();
    else this.lose();
  }

  /** The blank has won: a single scrap of confetti. */
  private lose(): void {
    const scrap = this.node.add(this.scrapNode.copy());
    scrap.active = true;
    scrap.run(together(moveBy(1.2, vec(40, -430)), rotateBy(1.2, 500)), fadeOut(0.2), remove());
    this.refused(this.startBtn);
    this.showWrong(this.wrongNode, () => {});
  }

  protected override ending(): void {
    for (const thanks of this.thanksLabel) thanks.text = '恭喜恭喜';
    super.ending();
  }
}
