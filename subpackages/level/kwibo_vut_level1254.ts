/** What does Father Christmas want most? Not another sock: after all those biscuits, a clean beard. */
import { node, wait } from '../../engine/index.ts';
import { HolidayScene } from './frame/ClickEvent.ts';
import { hops, on, sparkle, swap } from './kit/motions.ts';

export class kwibo_vut_level1254 extends HolidayScene {
  flyin = 'kwibo_vut_bell';
  /** He, with all the biscuits in his beard and without. */
  human1 = node();
  human2 = node();
  detergent = node();
  shiningParticle = node();

  override onLoad(): void {
    super.onLoad();
    this.belongs(this.detergent, this.human1, () => this.wash(), { taken: this.click });
  }

  private wash(): void {
    const { detergent, human1, human2 } = this;
    this.solve(
      swap(detergent, []),
      wait(0.3),
      swap(human1, human2),
      sparkle(this.shiningParticle),
      this.sound(this.flyin),
      on(human2, hops(2, 50, 0.15)),
      this.say(human2, '又能装饼干啦！', 3),
      wait(2.2),
    );
  }
}
