/** A cake with seven candles to be seen; three more stand exactly behind. Drag them apart and count ten. */
import { type Action, blink, call, ease, moveTo, nodes, vec, wait } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';

/** Seconds in which a candle jumps to its number. */
const JUMP = 0.2;
/** How far below its number a candle stands, in units. */
const BELOW = 130;

export class kwibo_vut_level21 extends Counter {
  override number = '10';
  candleNode = nodes(10);
  numNode = nodes(10);

  protected override solve(): void {
    for (const candle of this.candleNode) candle.get(kwibo_vut_TouchDragger)?.stopMove();
    super.solve();
  }

  /** All stand in rank and file, so that everybody can count along. */
  protected override reveal(): Action[] {
    const march = this.candleNode.flatMap((candle, i) => [
      call(() => {
        this.numNode[i].active = true;
        this.numNode[i].run(blink(JUMP, 3));
        candle.run(moveTo(JUMP, this.numNode[i].position.plus(vec(0, -BELOW)), ease.out));
      }),
      wait(JUMP),
    ]);
    return [...march, wait(2)];
  }
}
