/** Grandfather's red envelope is for whoever takes the photo. Tap him in the mirror, or bring it to him there. */
import { call, moveTo, node, nodes, rotateTo, together, vec, wait } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { onLift } from './kit/gestures.ts';

export class kwibo_vut_level141 extends FlagLock {
  override right = 6;
  /** All who could be meant, in the order of their codes. */
  num = nodes(6);
  moneyNode = node();
  grandpaNode = node();

  override onLoad(): void {
    const { moneyNode: money, num } = this;
    const home = money.position;
    onLift(money, () => {
      if (this.solved) return;
      const taker = num.findIndex(person => person.sizeBox().contains(money.position));
      if (taker < 0) this.react({ target: this.grandpaNode });
      else this.onBtn({ target: num[taker] }, taker + 1);
      if (!this.solved) money.run(moveTo(0.25, home));
    });
  }

  /** The envelope flies to the mirror, and off it to the dog. */
  protected override ending(): void {
    const { moneyNode: money, num } = this;
    const [dog, mirror] = num.slice(-2);
    const bounce = together(moveTo(0.45, dog.position.plus(vec(0, 65))), rotateTo(0.45, 200));
    money.run(
      wait(0.7),
      moveTo(0.25, mirror.position),
      call(() => this.play('kwibo_vut_collide')),
      bounce,
    );
    super.ending();
  }
}
