/** Her sheet mask needs two more seconds, and it keeps slipping. Hold it in its place for so long; then it is passed on. */
import { forever, moveBy, moveTo, node, scaleTo, together, vec, wait } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { ClickScene } from './frame/ClickEvent.ts';
import { onHold } from './kit/gestures.ts';

/** Her size at rest, and at the height of a pulse. */
const CALM = 1.2;
const PULSE = 1.25;
/** How far the mask slips before she pushes it up again, and how crooked it hangs. */
const SLIP = vec(0, -26);
const CROOKED = 7;

export class kwibo_vut_level938 extends ClickScene {
  goddess = node();
  mask = node();
  /** Two views of a whirling storm. */
  tornado1 = node();
  tornado2 = node();
  tornadoNode = node();

  override onLoad(): void {
    super.onLoad();
    const { goddess, mask, tornado1, tornado2, tornadoNode } = this;
    const { position } = mask;
    this.poll(0.2, () => {
      tornado1.active = tornado2.active;
      tornado2.active = !tornado1.active;
    });
    const slip = () => {
      mask.angle = CROOKED;
      mask.run(forever(moveBy(1.4, SLIP), wait(0.1), moveTo(0.15, position), wait(0.3)));
    };
    const calm = () => {
      goddess.stopAll();
      goddess.scale = CALM;
    };
    slip();
    onHold(mask, {
      seconds: 2,
      while: () => this.open,
      pressed: () => {
        mask.stopAll();
        mask.position = position;
        mask.angle = 0;
        goddess.run(forever(scaleTo(0.15, PULSE), scaleTo(0.15, CALM)));
      },
      released: () => {
        calm();
        slip();
        this.node.run(this.say(goddess, '还差一点！'));
      },
      done: () => {
        calm();
        kwibo_vut_Common.addVibrate();
        mask.toFront();
        mask.run(moveBy(0.5, vec(0, -275)), together(moveTo(0.3, tornadoNode.position), scaleTo(0.3, 0.7)));
        this.solve(wait(0.8));
      },
    });
  }
}
