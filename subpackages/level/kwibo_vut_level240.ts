/** A car stands on the number of its space, and all numbers stand on their heads: its driver came from the other side. */
import { call, moveBy, node, rotateTo, vec, wait } from '../../engine/index.ts';
import { TrapCounter } from './kit/counter.ts';

export class kwibo_vut_level240 extends TrapCounter {
  override number = '67';
  keyAudio = 'kwibo_vut_whoosh';
  carNode = node();
  /** The whole car park. */
  imgNdoe = node();
  /** Turned as well: it was the player who stood on his head. */
  counterNode = node();

  protected override solve(): void {
    const { carNode: car, imgNdoe: park, counterNode: counter, node: level } = this;
    this.solved = true;
    const at = level.placeOf(car);
    level.add(car);
    car.position = at;
    level.run(
      call(() => car.run(moveBy(0.3, vec(0, -160)))),
      wait(0.3),
      call(() => {
        this.play(this.keyAudio);
        for (const thing of [park, counter]) thing.run(rotateTo(0.5, 180));
      }),
      wait(0.8),
      call(() => this.showRight()),
    );
  }
}
