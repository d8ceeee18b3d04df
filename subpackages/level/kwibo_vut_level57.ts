/** Seven sheep, and one is the wolf. Shake the phone: its wool slips, and it can be told. */
import { node, nodes } from '../../engine/index.ts';
import { Posed } from './kit/posed.ts';

export class kwibo_vut_level57 extends Posed {
  /** The last one is the wolf. */
  sheep = nodes(7);
  meadow = node();

  override onLoad(): void {
    super.onLoad();
    const { sheep, meadow, before } = this;
    this.onMovedByHand(
      [...sheep.slice(0, 6), meadow],
      thing => this.node.run(this.say(thing === meadow ? sheep[4] : thing, '手指摇不动我！')),
      () => before[0].active,
    );
  }
}
