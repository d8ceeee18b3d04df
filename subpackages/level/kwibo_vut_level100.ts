/**
 * A sum with six wrong results, and a giraffe whose neck ends behind the top bar. The right result is the number of the
 * level there: tap it.
 */
import { call, hide, moveTo, node, scaleTo, show, together, vec } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';

/** Where the question mark of the sum stands. */
const GAP = vec(147, 280);

export class kwibo_vut_level100 extends FlagLock {
  override right = 9;
  titleLabel = node();
  /** The number that flies into the sum. */
  anLabel = node();
  /** Lies over the number of the level, which belongs to the game scene. */
  rightBtn = node();

  override start(): void {
    const number = this.node.parent?.parent?.find('levelLabel');
    this.fit(() => {
      if (number) for (const thing of [this.rightBtn, this.anLabel]) thing.position = this.node.placeOf(number);
    });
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
