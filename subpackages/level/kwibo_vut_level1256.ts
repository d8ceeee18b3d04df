/** Father Christmas is round as a ball, and it was not the biscuits. Pull his coat well away: he wears eight jumpers. */
import { call, moveBy, moveTo, node, pic, vec, wait } from '../../engine/index.ts';
import { HolidayScene } from './frame/ClickEvent.ts';
import { hops, on, reveal, sparkle, swap } from './kit/motions.ts';

/** How far the coat must be pulled, in units. */
const FAR = 100;

export class kwibo_vut_level1256 extends HolidayScene {
  flyinAudio = 'kwibo_vut_gift';
  human = node();
  cloth = node();
  /** The coat in the snow. */
  fallen = node();
  countenance = node();
  /** One who has come late, with one more jumper. */
  ninth = node();
  shiningParticle = node();

  override onLoad(): void {
    super.onLoad();
    const { cloth } = this;
    const start = cloth.position;
    this.draggable(cloth, () => (cloth.position.distance(start) > FAR ? this.undress() : this.miss(cloth)));
  }

  private undress(): void {
    const { human, cloth, fallen, ninth } = this;
    const lies = fallen.position;
    fallen.position = fallen.parent!.placeOf(cloth);
    fallen.run(moveTo(0.3, lies));
    this.solve(
      swap(cloth, fallen),
      call(this.click),
      wait(0.3),
      call(() => {
        this.countenance.pic = pic('noto:hot-face');
      }),
      sparkle(this.shiningParticle),
      this.sound(this.flyinAudio),
      on(human, hops(2, 50, 0.15)),
      reveal(ninth),
      on(ninth, moveBy(0.5, vec(-270, 0))),
      this.say(ninth.children[0], '还有我！', 3),
      wait(1.7),
    );
  }
}
