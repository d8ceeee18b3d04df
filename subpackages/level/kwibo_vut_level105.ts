/** A grid on which black dots seem to flicker. The one that stays is a fly, so there is none. */
import { forever, node, repeat, rotateBy, wait } from '../../engine/index.ts';
import { TrapCounter } from './kit/counter.ts';

export class kwibo_vut_level105 extends TrapCounter {
  override number = '0';
  flyNode = node();

  override onLoad(): void {
    const [body] = this.flyNode.children;
    body.run(forever(wait(2.5), repeat(4, rotateBy(0.06, 14), rotateBy(0.06, -14))));
  }
}
