/** A crab cuts its swing in five places. The rope is a ring, so that makes five pieces; and two were sitting on it. */
import { TrapCounter } from './kit/counter.ts';

export class kwibo_vut_level68 extends TrapCounter {
  override number = '7';

  /** The crab cannot wait. */
  override onLoad(): void {
    this.poll(4, () => this.open && this.node.run(this.say(this.img!, '咔嚓！', 0.6)));
  }
}
