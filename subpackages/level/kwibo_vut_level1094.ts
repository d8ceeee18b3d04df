/**
 * He has lost his wife in a crowd of yellow caps, and his phone as well. The phone lies at the lost property office and
 * hums: tap it, or carry it to him, and call back. She comes to the office, too, and claims him.
 */
import { call, forever, node, scaleTo, wait } from '../../engine/index.ts';
import { act, StateMachine } from './frame/StateMachine.ts';
import { conceal, on, sways } from './kit/motions.ts';
import { touch } from './kit/places.ts';

export class kwibo_vut_level1094 extends StateMachine {
  manNode = node();
  /** What he shouts until somebody moves him. */
  shout = node();
  /** Where the lost things lie. */
  claims = node();
  /** The phone on the counter, and its screen. */
  phoneNode1 = node();
  phoneNode2 = node();

  protected override steps() {
    const { phoneNode1, phoneNode2 } = this;
    return [act(call(this.click), conceal(phoneNode1), on(phoneNode2, scaleTo(0.1, 1))), act(call(this.click))];
  }

  override onLoad(): void {
    super.onLoad();
    const { manNode: man, claims, phoneNode1, shout } = this;
    // He stays where he is put, but nobody hands him in.
    this.draggable(man, () => (touch(man, claims) ? this.miss(man) : this.react({ target: man })), {
      taken: () => {
        shout.active = false;
      },
    });
    this.draggable(phoneNode1, () => this.onClickPhone());
    phoneNode1.run(forever(sways(6, 8, 0.04), wait(0.7)));
  }

  onClickPhone(): void {
    this.take(0);
  }

  onClickBtn(): void {
    this.take(1);
  }

  protected override ending(): void {
    this.phoneNode2.run(scaleTo(0.1, 0));
    this.sendHome(this.manNode);
    super.ending();
  }
}
