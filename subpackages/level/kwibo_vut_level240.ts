/** A car stands on the fresh number of its space. All numbers stand on their heads: so did he who painted them. */
import { call, moveBy, node, rotateTo, vec, wait } from '../../engine/index.ts';
import { TrapCounter } from './kit/counter.ts';
import { on } from './kit/motions.ts';

export class kwibo_vut_level240 extends TrapCounter {
  override number = '67';
  keyAudio = 'kwibo_vut_whoosh';
  carNode = node();
  /** The whole car park. */
  imgNdoe = node();

  protected override solve(): void {
    const { carNode: car, imgNdoe: park, node: level } = this;
    this.solved = true;
    car.moveInto(level, true);
    level.run(
      on(car, moveBy(0.3, vec(0, -160))),
      call(() => this.play(this.keyAudio)),
      on(park, rotateTo(0.5, 180)),
      wait(0.3),
      call(() => this.showRight()),
    );
  }
}
