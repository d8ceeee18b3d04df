/**
 * A grid on which black dots seem to flicker. Four of them stay, but those are flies, so there is none: now and then they
 * put out their legs and rub them, and after a wrong answer they hide them no longer.
 */
import { call, forever, nodes, repeat, rotateBy, scaleTo, wait } from '../../engine/index.ts';
import { TrapCounter } from './kit/counter.ts';

/** Size of the body under the black back: legs tucked in, and put out. */
const TUCKED = 0.66;
const OUT = 1.5;

export class kwibo_vut_level105 extends TrapCounter {
  override number = '0';
  flyNode = nodes(4);
  private rest = TUCKED;

  override onLoad(): void {
    const rub = repeat(8, rotateBy(0.06, 14), rotateBy(0.06, -14));
    this.flyNode.forEach(({ children: [body] }, i) => {
      const tuckIn = call(() => body.run(scaleTo(0.15, this.rest)));
      body.run(wait(i * 0.7), forever(wait(2), scaleTo(0.15, OUT), rub, tuckIn));
    });
  }

  protected override clueComes(): void {
    this.rest = OUT;
    for (const { children } of this.flyNode) children[0].run(scaleTo(0.15, OUT));
  }
}
