/**
 * Three things to buy, and a hot dog whose sign says that it is paid for. The sign sits loosely: on the burger it saves
 * 20 of 35. Only the number counts; and the burger then goes to whoever has paid.
 */
import { moveTo, type Node, nodes, part } from '../../engine/index.ts';
import { TrapCounter } from './kit/counter.ts';
import { onLift } from './kit/gestures.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';

export class kwibo_vut_level102 extends TrapCounter {
  override number = '15';
  paid = part(kwibo_vut_TouchDragger);
  /** Each with its price, which the sign can cover. */
  wareNode = nodes(3);
  priceNode = nodes(3);

  override onLoad(): void {
    const { node: sign } = this.paid;
    const home = sign.position;
    onLift(sign, () => {
      if (this.solved) return;
      const ware = this.wareNode.findIndex(w => w.worldBox().overlaps(sign.worldBox()));
      this.react({ target: sign });
      this.hang(ware < 0 ? undefined : this.priceNode[ware], home);
    });
  }

  private hang(price: Node | undefined, home = this.paid.node.position): void {
    this.paid.node.run(moveTo(0.15, price ? this.node.placeOf(price) : home));
  }

  protected override ending(): void {
    this.paid.stopMove();
    this.hang(this.priceNode[0]);
    super.ending();
  }
}
