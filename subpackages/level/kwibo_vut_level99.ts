/** Three voices mew behind a car. Drag it away: one cat teaches two parrots, so there is only one. */
import { call, ease, forever, moveTo, nodes, part, type Run, vec, wait } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';

const SONG = ['喵！', '喵？', '喵～'];
/** How far the car must be from its place until one sees who sings, and where it goes at the end, in units. */
const AWAY = 170;
const ASIDE = 760;
/** Where a word comes from once one sees the singer. */
const OVERHEAD = vec(0, 50);
/** Seconds that each has for a word, so that no two bubbles stand at once. */
const TURN = 1.4;

export class kwibo_vut_level99 extends Counter {
  override number = '1';
  car1 = part(kwibo_vut_TouchDragger);
  /** The cat and its pupils. */
  singerNode = nodes(3);
  /** Where one hears them: round the car while it hides them. */
  voiceNode = nodes(3);
  private choir?: Run;

  override onLoad(): void {
    const car = this.car1.node;
    const start = car.position;
    const outside = this.voiceNode.map(voice => voice.position);
    const verse = SONG.flatMap((word, i) => [
      call(() => {
        const isHidden = car.position.distance(start) < AWAY;
        const voice = this.voiceNode[i];
        voice.position = isHidden ? outside[i] : this.singerNode[i].position.plus(OVERHEAD);
        this.node.run(this.say(voice, word));
      }),
      wait(TURN),
    ]);
    this.choir = this.node.run(forever(wait(0.6), ...verse, wait(0.6)));
  }

  protected override solve(): void {
    const car = this.car1.node;
    this.choir?.stop();
    for (const voice of this.voiceNode) voice.active = false;
    this.car1.stopMove();
    car.run(moveTo(0.5, vec(car.x < 0 ? -ASIDE : ASIDE, car.y), ease.out));
    super.solve();
  }
}
