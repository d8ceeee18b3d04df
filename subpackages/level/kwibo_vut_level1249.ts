/** A child lies awake, and Father Christmas does not come: he would not know where to put anything. Hang up the sock. */
import { call, fadeOut, moveBy, node, show, vec, wait } from '../../engine/index.ts';
import { HolidayScene } from './frame/ClickEvent.ts';
import { oneByOne } from './kit/marks.ts';
import { sparkle, swap } from './kit/motions.ts';

export class kwibo_vut_level1249 extends HolidayScene {
  flyin = 'kwibo_vut_bell';
  /** The visitor. */
  human1 = node();
  gift = node();
  hook = node();
  /** The sock on the hook, and the loose one. */
  sock1 = node();
  sock2 = node();
  shiningParticle = node();

  override onLoad(): void {
    super.onLoad();
    this.belongsOn(this.sock2, this.hook, () => this.visit());
  }

  private visit(): void {
    const { human1, gift } = this;
    this.solve(
      swap(this.sock2, this.sock1),
      wait(0.5),
      call(this.click),
      ...oneByOne([human1], 0.5),
      wait(0.5),
      call(() => {
        gift.y += 50;
        gift.run(show(), moveBy(0.15, vec(0, -50)));
      }),
      wait(0.5),
      call(() => human1.run(fadeOut(0.5))),
      wait(0.5),
      call(() => this.play(this.flyin)),
      sparkle(this.shiningParticle),
      wait(0.5),
    );
  }
}
