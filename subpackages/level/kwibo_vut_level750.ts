/** Three at the beach, one of them under a heap of sand. Shoes off before playing in it: tap them, then rub it away. */
import { call, moveBy, node, vec } from '../../engine/index.ts';
import { act, StateMachine } from './frame/StateMachine.ts';
import { isTap, onLift } from './kit/gestures.ts';
import { conceal, on } from './kit/motions.ts';
import { scratchOff } from './kit/rub.ts';

/** How broadly a finger clears the sand, in units to either side. */
const FINGER = 64;
/** Enough rubbing. One long stroke counts for far more than many short ones. */
const ENOUGH = 10_000;

export class kwibo_vut_level750 extends StateMachine {
  shoeNode = node();
  /** Where a finger means the shoes. */
  tug = node();
  /** The sand, inside the node from which it is rubbed off. */
  skirtNode = node();
  mask = node();

  protected override steps() {
    const { shoeNode: shoe, skirtNode: sand, mask } = this;
    return [act(call(this.click), conceal(this.tug), on(shoe, moveBy(0.2, vec(0, -100)))), act(conceal(mask, sand))];
  }

  override onLoad(): void {
    super.onLoad();
    const sand = this.skirtNode;
    const tooEarly = () => this.state || this.react({ target: sand });
    // Whoever goes on digging is told again, and once more at the end.
    sand.on('touch-start', tooEarly);
    sand.on('touch-move', tooEarly);
    onLift(sand, tooEarly);
  }

  onClickShoe(): void {
    if (this.take(0)) this.armSand();
  }

  private armSand(): void {
    const { skirtNode: sand, mask } = this;
    const clear = scratchOff(mask, FINGER);
    let rubbed = 0;
    let stroke = 0;
    sand.on('touch-move', ({ location, delta }) => {
      stroke += delta.length;
      rubbed += stroke;
      if (rubbed > ENOUGH) this.take(1);
      else if (stroke > 1) clear(location, location);
    });
    onLift(sand, event => {
      stroke = 0;
      if (isTap(event)) this.react({ target: mask });
    });
  }
}
