/**
 * He has lost his wife in a crowd of yellow caps, and his phone as well. When he shouts for her, all turn round. The phone
 * lies at the lost property office, and soon hums: tap it, and call back. She comes to the office, too, and claims the phone.
 */
import { call, forever, node, scaleTo, wait } from '../../engine/index.ts';
import { act, StateMachine } from './frame/StateMachine.ts';
import { conceal, on, sways } from './kit/motions.ts';

export class kwibo_vut_level1094 extends StateMachine {
  manNode = node();
  /** What he shouts until somebody moves him. */
  shout = node();
  /** The phone on the counter, and its screen. */
  phoneNode1 = node();
  phoneNode2 = node();

  protected override steps() {
    const { phoneNode1, phoneNode2 } = this;
    return [act(call(this.click), conceal(phoneNode1), on(phoneNode2, scaleTo(0.1, 1))), act(call(this.click))];
  }

  override onLoad(): void {
    super.onLoad();
    const { manNode: man, phoneNode1, shout } = this;
    // He stays where he is put.
    this.draggable(man, () => this.react({ target: man }), {
      taken: () => {
        shout.active = false;
      },
      // The phone stays within reach.
      staysBeneath: true,
    });
    phoneNode1.run(forever(sways(6, 8, 0.04), wait(0.7)));
  }

  onBook(): void {
    this.onPlayVideo();
  }

  onClickPhone(): void {
    this.take(0);
  }

  onClickBtn(): void {
    this.take(1);
  }

  protected override ending(): void {
    this.phoneNode2.run(scaleTo(0.1, 0));
    super.ending();
  }
}
