/** A cat sits on a playing card; what looks out is a 6 on its head. Nine taps. */
import { jumpBy, node, vec } from '../../engine/index.ts';
import { TapCounter } from './kit/counter.ts';

export class kwibo_vut_level31 extends TapCounter {
  override number = '9';
  catNode = node();

  protected override solve(): void {
    this.catNode.run(jumpBy(0.6, vec(-700, -60), 160));
    super.solve();
  }
}
