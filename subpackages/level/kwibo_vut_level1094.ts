/**
 * He has lost his wife in a crowd of yellow caps, and his phone as well. The phone lies at the lost property office and
 * hums: tap it, and call back. She stands right behind him.
 */
import { call, forever, moveBy, node, scaleTo, vec, wait } from '../../engine/index.ts';
import { act, StateMachine } from './frame/StateMachine.ts';
import { conceal, on, sways } from './kit/motions.ts';

/** How far from him she comes out, in units. */
const BESIDE = 140;
/** Further right there is no room for her at his right side. */
const EDGE = 150;

export class kwibo_vut_level1094 extends StateMachine {
  manNode = node();
  wifeNode = node();
  /** The phone on the counter, and its screen. */
  phoneNode1 = node();
  phoneNode2 = node();

  protected override steps() {
    const { phoneNode1, phoneNode2 } = this;
    return [act(call(this.click), conceal(phoneNode1), on(phoneNode2, scaleTo(0.1, 1))), act(call(this.click))];
  }

  override onLoad(): void {
    super.onLoad();
    // He stays where he is put.
    const { manNode: man } = this;
    this.draggable(man, tapped => tapped && this.react({ target: man }));
    this.phoneNode1.run(forever(sways(6, 8, 0.04), wait(0.7)));
  }

  onClickPhone(): void {
    this.take(0);
  }

  onClickBtn(): void {
    this.take(1);
  }

  protected override ending(): number {
    const { manNode: man, wifeNode: wife, phoneNode2 } = this;
    phoneNode2.run(scaleTo(0.1, 0));
    const side = man.x > EDGE ? -1 : 1;
    wife.position = man.position;
    wife.run(moveBy(0.4, vec(side * BESIDE)));
    return super.ending();
  }
}
