/** A grid on which black dots seem to flicker. Four of them stay, but those are flies, so there is none. */
import { forever, nodes, repeat, rotateBy, wait } from '../../engine/index.ts';
import { TrapCounter } from './kit/counter.ts';

export class kwibo_vut_level105 extends TrapCounter {
  override number = '0';
  flyNode = nodes(4);

  override onLoad(): void {
    this.flyNode.forEach(({ children: [body] }, i) => {
      body.run(wait(i * 0.7), forever(wait(2.5), repeat(4, rotateBy(0.06, 14), rotateBy(0.06, -14))));
    });
  }
}
