/**
 * An angel wants back to her cloud. The fat white thing behind the hill is a sheep, and the winds cannot lift her: carry
 * her to the flat cloud high up, out of which she then wrings the rain.
 */
import { forever, moveTo, node, part, vec, wait } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { ring } from './kit/marks.ts';
import { pulses } from './kit/motions.ts';

/** Where the cloud carries her, by the place of her halo. */
const CLOUD = { left: -335, right: 155, bottom: 320, top: 365, middle: 345 };
/** From how far away she still finds her feet on it, and how far from its ends she then stands. */
const REACH = 215;
const INNER = 45;
/** How far one puff of wind blows her, in units. */
const PUFF = 5;

export class kwibo_vut_level116 extends FlagLock {
  angelNode = part(kwibo_vut_TouchDragger);
  girlNode = node();
  leftBtn = node();
  rightBtn = node();
  fleeceNode = node();

  override onLoad(): void {
    // Clouds do not breathe.
    this.fleeceNode.run(forever(wait(1.2), pulses(1, 0.6, 1.04)));
    const { node: angel } = this.angelNode;
    angel.on('touch-end', () => this.land());
    this.poll(0, () => {
      const isHome = this.isOverCloud && angel.y > CLOUD.bottom && angel.y < CLOUD.top;
      if (this.solved || this.angelNode.getMoveState() || angel.isMoving || !isHome) return;
      this.angelNode.stopMove();
      this.redCircleNode = ring(this.node, this.girlNode);
      this.solve();
    });
  }

  private get isOverCloud(): boolean {
    const { x } = this.angelNode.node;
    return x > CLOUD.left && x < CLOUD.right;
  }

  private land(): void {
    const { node: angel } = this.angelNode;
    if (this.solved) return;
    const x = Math.min(CLOUD.right - INNER, Math.max(CLOUD.left + INNER, angel.x));
    const place = vec(x, CLOUD.middle);
    if (angel.position.distance(place) < REACH) angel.run(moveTo(0.15, place));
    else this.refused(angel);
  }

  onLeftBtn(): void {
    this.blow(-1);
  }

  onRightBtn(): void {
    this.blow(1);
  }

  private blow(way: 1 | -1): void {
    if (this.solved) return;
    this.play(this.btnAudio);
    const wind = way < 0 ? this.leftBtn : this.rightBtn;
    if (!wind.isMoving) wind.run(pulses(1, 0.12, 1.2));
    const { node: angel } = this.angelNode;
    if (angel.x * way <= kwibo_vut_Common.screenWidth / 2) angel.x += way * PUFF;
  }
}
