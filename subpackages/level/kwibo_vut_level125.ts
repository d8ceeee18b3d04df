/**
 * Cat and dog want a lollipop for one yuan. The cat lacks all of it, the dog a tenth: together they lack a tenth. After
 * the first wrong answer the purse opens, and is empty. The moth that lives there pays no rent, and buys the lollipop.
 */
import { ease, forever, moveBy, moveTo, node, type Run, scaleTo, together, vec, wait } from '../../engine/index.ts';
import { TrapCounter } from './kit/counter.ts';

export class kwibo_vut_level125 extends TrapCounter {
  override number = '1';
  mothNode = node();
  private flight?: Run;

  /** The moth comes out of the purse, looks round the stall, and goes home. */
  override onLoad(): void {
    const way = [vec(20, 90), vec(-70, 40), vec(-60, -30), vec(50, -40), vec(60, -60)];
    const home = this.mothNode.position;
    const steps = way.map(by => moveBy(0.5, by, ease.sineInOut));
    this.flight = this.mothNode.run(forever(wait(1.5), ...steps, moveTo(0, home)));
  }

  /** It takes the lollipop home, into the purse. */
  protected override ending(): void {
    this.flight?.stop();
    this.mothNode.run(moveTo(0.35, vec(-20, 140), ease.smooth), together(moveTo(0.4, vec(116, 80)), scaleTo(0.4, 1.9)));
    super.ending();
  }
}
