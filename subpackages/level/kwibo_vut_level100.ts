/** A sum with six wrong results. The right one is the number of the level: tap it, or pull it down into the sum. */
import {
  call,
  hide,
  moveTo,
  type Node,
  node,
  rotateBy,
  scaleTo,
  show,
  type TouchEvent,
  together,
  vec,
} from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';

/** Where the question mark of the sum stands. */
const GAP = vec(147, 280);
/** The giraffe leans back by so many degrees with each wrong result, and so many times. */
const LEAN = { angle: 4, times: 4 };

export class kwibo_vut_level100 extends FlagLock {
  override right = 9;
  titleLabel = node();
  /** The number that flies into the sum. */
  anLabel = node();
  /** Lies over the number of the level, which belongs to the game scene. */
  rightBtn = node();
  giraffe = node();
  private leans = 0;

  override onLoad(): void {
    // Pulled away from its place, a button does not click.
    this.rightBtn.on('touch-cancel', (event: TouchEvent) => {
      if (event.location.y < this.rightBtn.worldBox().bottom) this.onBtn(event, this.right);
    });
  }

  override start(): void {
    const number = this.node.parent?.parent?.find('levelLabel');
    if (number) for (const thing of [this.rightBtn, this.anLabel]) thing.position = this.node.placeOf(number);
  }

  protected override refused(thing?: Node): void {
    super.refused(thing);
    if (thing === this.giraffe || ++this.leans > LEAN.times) return;
    this.giraffe.run(rotateBy(0.3, LEAN.angle));
  }

  protected override solve(): void {
    this.anLabel.run(
      show(),
      together(moveTo(0.3, GAP), scaleTo(0.3, 1.5)),
      hide(),
      call(() => {
        this.titleLabel.text = '66 + 34 = 100';
      }),
    );
    super.solve();
  }
}
