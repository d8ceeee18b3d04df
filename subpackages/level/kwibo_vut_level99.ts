/** Three voices mew behind a car. Drag it away: one cat teaches two parrots, so there is only one. */
import { call, ease, forever, moveTo, nodes, part, type Run, vec, wait } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';

const SONG = ['喵！', '喵？', '喵～'];
/** How far the car must be from its place until one sees who sings, and where it goes at the end, in units. */
const AWAY = 170;
const ASIDE = 760;

export class kwibo_vut_level99 extends Counter {
  override number = '1';
  car1 = part(kwibo_vut_TouchDragger);
  /** The cat and its pupils. */
  singerNode = nodes(3);
  /** Where one hears them while the car hides them. */
  voiceNode = nodes(3);
  private choir?: Run;

  override onLoad(): void {
    const car = this.car1.node;
    const start = car.position;
    const verse = SONG.flatMap((word, i) => [
      call(() => {
        const isHidden = car.position.distance(start) < AWAY;
        this.node.run(this.say(isHidden ? this.voiceNode[i] : this.singerNode[i], word));
      }),
      wait(0.7),
    ]);
    this.choir = this.node.run(forever(wait(0.6), ...verse, wait(1.6)));
  }

  protected override solve(): void {
    const car = this.car1.node;
    this.choir?.stop();
    this.car1.stopMove();
    car.run(moveTo(0.5, vec(car.x < 0 ? -ASIDE : ASIDE, car.y), ease.out));
    super.solve();
  }
}
