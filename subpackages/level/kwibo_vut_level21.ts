/** A tortoise that says it is seven has hidden three candles behind the others. Drag them apart and count ten. */
import { type Action, blink, call, ease, moveTo, node, nodes, scaleTo, vec, wait } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';
import { onLift } from './kit/gestures.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';

/** Seconds in which a candle jumps to its number. */
const JUMP = 0.2;
/** How far below its number a candle stands, in units. */
const BELOW = 130;
/** The beard ends above the buttons. */
const SHORT = 0.66;

export class kwibo_vut_level21 extends Counter {
  override number = '10';
  candleNode = nodes(10);
  numNode = nodes(10);
  beardNode = node();

  override onLoad(): void {
    for (const candle of this.candleNode.slice(4, 7)) onLift(candle, () => this.react({ target: candle }));
  }

  protected override solve(): void {
    for (const candle of this.candleNode) candle.get(kwibo_vut_TouchDragger)?.stopMove();
    super.solve();
  }

  /** All stand in rank and file, so that everybody can count along. The tortoise cannot hide its beard any longer. */
  protected override reveal(): Action[] {
    const { beardNode: beard } = this;
    const unroll = call(() => {
      beard.active = true;
      beard.run(scaleTo(0.4, SHORT, ease.out));
    });
    const march = this.candleNode.flatMap((candle, i) => [
      call(() => {
        this.numNode[i].active = true;
        this.numNode[i].run(blink(JUMP, 3));
        candle.run(moveTo(JUMP, this.numNode[i].position.plus(vec(0, -BELOW)), ease.out));
      }),
      wait(JUMP),
    ]);
    return [unroll, ...march, wait(2)];
  }
}
