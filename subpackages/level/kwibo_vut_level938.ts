/** What does she look like under the sheet mask? No storm blows it off: press it for two seconds, and it slides down. */
import { call, forever, moveBy, node, scaleTo, vec, wait } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { ClickScene } from './frame/ClickEvent.ts';
import { onHold } from './kit/gestures.ts';

/** Her size at rest, and at the height of a pulse. */
const CALM = 1.2;
const PULSE = 1.25;

export class kwibo_vut_level938 extends ClickScene {
  goddess = node();
  mask = node();
  /** Two views of a whirling storm. */
  tornado1 = node();
  tornado2 = node();

  override onLoad(): void {
    super.onLoad();
    const { goddess, mask, tornado1, tornado2 } = this;
    this.poll(0.2, () => {
      tornado1.active = tornado2.active;
      tornado2.active = !tornado1.active;
    });
    const calm = () => {
      goddess.stopAll();
      goddess.scale = CALM;
    };
    onHold(mask, {
      seconds: 2,
      while: () => this.open,
      pressed: () => goddess.run(forever(scaleTo(0.15, PULSE), scaleTo(0.15, CALM))),
      released: calm,
      done: () => {
        calm();
        kwibo_vut_Common.addVibrate();
        this.solve(
          call(() => mask.run(moveBy(0.5, vec(0, -275)))),
          wait(0.8),
        );
      },
    });
  }
}
