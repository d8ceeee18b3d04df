/** A crab wants to cut a rope in five places. The rope is a ring without ends, so that makes five pieces, not six. */
import { TrapCounter } from './kit/counter.ts';

export class kwibo_vut_level68 extends TrapCounter {
  override number = '5';

  /** The crab cannot wait. */
  override onLoad(): void {
    this.poll(4, () => this.open && this.node.run(this.say(this.img!, '咔嚓！', 0.6)));
  }
}
