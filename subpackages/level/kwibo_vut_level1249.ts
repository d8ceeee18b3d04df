/** Father Christmas waits at the window for a sock, and the only one is still in use. Pull it off the sleeper, and hang it up. */
import { call, fadeOut, moveBy, node, vec, wait } from '../../engine/index.ts';
import { HolidayScene } from './frame/ClickEvent.ts';
import { oneByOne } from './kit/marks.ts';
import { conceal, on, reveal, sparkle, swap } from './kit/motions.ts';

export class kwibo_vut_level1249 extends HolidayScene {
  flyin = 'kwibo_vut_bell';
  /** The visitor, in the room and at the window. */
  human1 = node();
  peeper = node();
  gift = node();
  hook = node();
  /** The sock on the hook, and on the foot. */
  sock1 = node();
  sock2 = node();
  shiningParticle = node();

  override onLoad(): void {
    super.onLoad();
    this.belongs(this.sock2, this.hook, () => this.visit(), { taken: this.click });
  }

  private visit(): void {
    const { human1, gift, peeper } = this;
    this.solve(
      swap(this.sock2, this.sock1),
      wait(0.5),
      call(this.click),
      conceal(peeper),
      ...oneByOne([human1], 0.5),
      wait(0.5),
      reveal(gift),
      this.say(human1, '这味儿……！'),
      on(gift, moveBy(0, vec(0, 50)), moveBy(0.15, vec(0, -50))),
      wait(0.35),
      on(human1, fadeOut(0.5)),
      reveal(peeper),
      this.sound(this.flyin),
      sparkle(this.shiningParticle),
      wait(0.5),
    );
  }
}
