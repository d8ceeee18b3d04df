/**
 * Three things to buy, and a hot dog whose sign says that it is paid for. The sign sits loosely: on the burger it saves
 * 20 of 35. Only the number counts; and then the cook sits in the bag, paid for.
 */
import { moveTo, nodes, part, scaleTo, together, vec } from '../../engine/index.ts';
import { TrapCounter } from './kit/counter.ts';
import { onLift } from './kit/gestures.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';

/** The front of the bag. */
const ON_BAG = vec(-96, 70);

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
      sign.run(moveTo(0.15, ware < 0 ? home : this.node.placeOf(this.priceNode[ware])));
    });
  }

  protected override ending(): void {
    this.paid.stopMove();
    this.paid.node.run(together(moveTo(0.25, ON_BAG), scaleTo(0.25, 1.5)));
    super.ending();
  }
}
