/** A grid on which black dots seem to flicker. The one that stays is a fly, so there is none. */
import { ease, forever, hide, moveTo, node, repeat, rotateBy, vec, wait } from '../../engine/index.ts';
import { TrapCounter } from './kit/counter.ts';

/** Crossings that the fly goes to in turn when a finger comes near; between two crossings are 100 units. */
const PERCHES = [vec(50, 0), vec(-150, 0), vec(-50, -100), vec(150, -100)];

export class kwibo_vut_level105 extends TrapCounter {
  override number = '0';
  flyNode = node();
  private flights = 0;

  override onLoad(): void {
    const [body] = this.flyNode.children;
    body.run(forever(wait(2.5), repeat(4, rotateBy(0.06, 14), rotateBy(0.06, -14))));
  }

  onFly(): void {
    if (!this.open) return;
    this.flyNode.run(moveTo(0.35, PERCHES[this.flights++ % PERCHES.length], ease.smooth));
  }

  /** It goes behind the glasses, where it looks larger. */
  protected override ending(): void {
    this.flyNode.run(moveTo(0.5, this.flyNode.parent!.placeOf(this.img!), ease.smooth), hide());
    super.ending();
  }
}
