/** A spider has tied the hands of a clock together at nine. In three hours it will still be nine. */
import { vec } from '../../engine/index.ts';
import { TrapCounter } from './kit/counter.ts';

/** From the middle of the clock to its cross, which leaves the web free. */
const ASIDE = vec(110, 100);

export class kwibo_vut_level103 extends TrapCounter {
  override number = '9';

  override playFlaseaction(): void {
    if (this.open) this.crossOut(this.wrongNode1, this.img, this.node.placeOf(this.img!).plus(ASIDE));
  }

  protected override refuse(): void {
    this.crossOut(this.wrongNode);
  }
}
