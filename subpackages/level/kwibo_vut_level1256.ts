/** Father Christmas is round as a ball, and it was not the biscuits. Pull his coat well away: penguins keep warm in it. */
import { call, moveTo, node, pic, wait } from '../../engine/index.ts';
import { HolidayScene } from './frame/ClickEvent.ts';
import { hops, on, sparkle, swap } from './kit/motions.ts';

/** How far the coat must be pulled, in units. */
const FAR = 100;

export class kwibo_vut_level1256 extends HolidayScene {
  flyinAudio = 'kwibo_vut_gift';
  human = node();
  cloth = node();
  /** The coat in the snow. */
  fallen = node();
  countenance = node();
  /** Whoever listens to him has done nothing wrong. */
  scope = node();
  /** Where the penguins speak. */
  chick = node();
  shiningParticle = node();

  override onLoad(): void {
    super.onLoad();
    const { cloth, scope } = this;
    this.draggable(scope, () => this.tapped(scope));
    const start = cloth.position;
    // Also by its buckle.
    cloth.takesOver = true;
    this.draggable(cloth, tapped => {
      if (cloth.position.distance(start) > FAR) {
        this.undress();
        return;
      }
      // It has been opened a bit.
      if (!tapped) this.react({ target: this.fallen });
      this.miss(cloth);
    });
  }

  private undress(): void {
    const { human, cloth, fallen } = this;
    const lies = fallen.position;
    fallen.position = fallen.parent!.placeOf(cloth);
    fallen.run(moveTo(0.3, lies));
    this.countenance.pic = pic('noto:flushed-face');
    this.solve(
      swap(cloth, fallen),
      call(this.click),
      wait(0.3),
      this.say(this.chick, '关门！冷！', 2, 'right'),
      sparkle(this.shiningParticle),
      this.sound(this.flyinAudio),
      on(human, hops(2, 50, 0.15)),
      wait(2.2),
    );
  }
}
