/** What does Father Christmas want most? No more biscuits: a clean beard. Only its tenant sees that differently. */
import { call, jumpTo, node, vec, wait } from '../../engine/index.ts';
import { HolidayScene } from './frame/ClickEvent.ts';
import { conceal, hops, on, reveal, sparkle, swap } from './kit/motions.ts';

/** Where the mouse lands that lived in the beard. */
const OUT = vec(215, -170);

export class kwibo_vut_level1254 extends HolidayScene {
  flyin = 'kwibo_vut_bell';
  /** He, with all the biscuits in his beard and without. */
  human1 = node();
  human2 = node();
  detergent = node();
  mouse = node();
  shiningParticle = node();

  override onLoad(): void {
    super.onLoad();
    this.belongs(this.detergent, this.human1, () => this.wash(), { taken: this.click });
  }

  private wash(): void {
    const { detergent, human1, human2, mouse } = this;
    this.solve(
      conceal(detergent),
      call(this.click),
      wait(0.3),
      swap(human1, human2),
      sparkle(this.shiningParticle),
      this.sound(this.flyin),
      on(human2, hops(2, 50, 0.15)),
      wait(0.3),
      reveal(mouse),
      this.sound(this.flyin),
      on(mouse, jumpTo(0.5, OUT, 90, 1)),
      this.say(mouse, '漏水啦，搬家！', 3),
      wait(1.4),
    );
  }
}
