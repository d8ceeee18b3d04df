/** The bulb has worked all night and wants to knock off, which here means to go down: pull it down twice, and it is dark. */
import { call, moveBy, node, vec } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { swap } from './kit/motions.ts';

/** Way of the finger for each step, in units. */
const PULL = 50;
const STEPS = 2;
/** How far its lids sink with each step. */
const TIRED = 9;

export class kwibo_vut_level279 extends ClickEvent {
  bulbOn = node();
  /** Where it ends, asleep. */
  bulbOff = node();
  lids = node();
  private isClicked = false;
  private gone = 0;
  private moveY = 0;
  private steps = 0;

  override onLoad(): void {
    super.onLoad();
    const { bulbOn, bulbOff } = this;
    const step = vec(0, (bulbOff.y - bulbOn.y) / STEPS);
    bulbOn.on('touch-start', () => {
      this.isClicked = this.open;
    });
    bulbOn.on('touch-move', event => {
      event.stop();
      if (!this.isClicked) return;
      const { x, y } = event.delta;
      this.gone += Math.abs(x) + Math.abs(y);
      this.moveY += y;
      if (this.moveY >= -PULL) return;
      this.letGo();
      this.moveY = 0;
      this.busy = true;
      bulbOn.run(
        moveBy(0.3, step),
        call(() => this.goDown()),
      );
    });
    bulbOn.on('touch-end', () => {
      if (!this.isClicked) return;
      if (this.gone < this.tap) this.react({ target: bulbOn });
      else if (this.moveY > PULL) this.refuseWork();
      this.letGo();
    });
  }

  private letGo(): void {
    this.isClicked = false;
    this.gone = 0;
  }

  private goDown(): void {
    this.busy = false;
    this.lids.y -= TIRED;
    if (++this.steps === STEPS) this.solve(swap(this.bulbOn, this.bulbOff));
  }

  /** Up would mean back to work. */
  private refuseWork(): void {
    this.moveY = 0;
    this.node.run(this.say(this.bulbOn, '不上班！'));
  }
}
