/**
 * Colours to be tapped for a cat that cannot read: what counts is the ink, not the word that is written in it. The
 * shirts are still wet.
 */
import { call, ease, hide, moveTo, type Node, node, place, type TouchEvent } from '../../engine/index.ts';
import { InOrder } from './kit/order.ts';

export class kwibo_vut_level151 extends InOrder {
  override order = [4, 6, 5, 2, 3, 1];
  override judgesItself = false;
  dropNode = node();
  noseNode = node();

  override onBtn(event: TouchEvent, code: string): void {
    if (this.open) this.drip(event.target);
    super.onBtn(event, code);
  }

  private drip(shirt: Node): void {
    const drop = this.dropNode;
    drop.stopAll();
    drop.active = true;
    drop.run(
      place(shirt.position),
      moveTo(0.4, this.node.placeOf(this.noseNode), ease.inRate(2)),
      call(() => this.react({ target: drop })),
      hide(),
    );
  }

  /** The washing is taken in. */
  protected override ending(): void {
    for (const badge of this.numNode) badge.active = false;
    super.ending();
  }
}
