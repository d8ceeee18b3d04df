/** The bulb has worked all night and wants to knock off, which here means to go down: pull it down twice, and it is dark. */
import { call, moveBy, node, vec } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { onLift } from './kit/gestures.ts';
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
  /** What all touches since the last step have moved, up or down. */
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
      this.moveY += event.delta.y;
      if (this.moveY >= -PULL) return;
      this.isClicked = false;
      this.moveY = 0;
      this.busy = true;
      bulbOn.run(
        moveBy(0.3, step),
        call(() => this.goDown()),
      );
    });
    onLift(bulbOn, ({ location, startLocation }) => {
      if (!this.isClicked) {
        // A long pull ends well after its step.
        if (this.open && this.steps) this.goOn();
        return;
      }
      const up = location.y - startLocation.y;
      this.isClicked = false;
      if (Math.abs(up) < this.tap) this.react({ target: bulbOn });
      // Up would mean back to work.
      else this.node.run(this.say(bulbOn, up > 0 ? '不上班！' : '再往下！'));
    });
  }

  private goDown(): void {
    this.busy = false;
    this.lids.y -= TIRED;
    if (++this.steps === STEPS) this.solve(swap(this.bulbOn, this.bulbOff));
    else this.goOn();
  }

  private goOn(): void {
    this.node.run(this.say(this.bulbOn, '才下了一半！', 3));
  }
}
