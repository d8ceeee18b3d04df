/** A robot in a headstand shows only its mouth, on a screen full of lamps. Light two eyes and a nose below the mouth. */
import { nodes, type TouchEvent } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { wrongMark } from './kit/marks.ts';

/** The lamps from this one on are the mouth; it is always lit. */
const MOUTH = 13;
/** Looking ahead, and to either side. */
const FACES = [
  [1, 4, 10],
  [2, 4, 9],
  [1, 2, 12],
];
/** Eyes that are above the mouth only for us. */
const UPPER_EYES = [5, 6];

export class kwibo_vut_level114 extends Level {
  wrongNode = wrongMark();
  /** The light of each lamp. */
  circle = nodes(16);

  onBtn(_event: TouchEvent | undefined, code: string): void {
    if (this.solved) return;
    this.play(this.btnAudio);
    const light = this.circle[+code - 1];
    if (+code < MOUTH) light.active = !light.active;
  }

  onOkBtn(): void {
    if (this.solved) return;
    const lamps = this.circle.slice(0, MOUTH - 1);
    const lit = lamps.flatMap((light, i) => (light.active ? [i + 1] : []));
    if (FACES.some(face => face.join() === lit.join())) {
      this.showRight();
      return;
    }
    for (const light of lamps) light.active = false;
    const upright = UPPER_EYES.every(eye => lit.includes(eye));
    this.refused(upright ? this.node.find('glance') : undefined, `= ${lit.join()}`);
    this.wrongNode.stopAll();
    this.showWrong(this.wrongNode, () => {});
  }
}
