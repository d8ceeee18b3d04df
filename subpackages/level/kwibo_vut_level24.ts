/** Sums of penguins and fish that come out too low, for the penguins have eaten. The last one is asleep: 1 + 5 = 6. */
import { type Action, call, fadeIn, node, nodes, wait } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';

/** Seconds in which each worked-out sum fades in; all begin at once. */
const FADES = [1.5, 2.5, 3.5];

export class kwibo_vut_level24 extends Counter {
  override number = '6';
  /** Holds the keypad. */
  btnNode = node();
  equationNode = nodes(3);

  protected override reveal(): Action[] {
    return [
      call(() => {
        this.btnNode.active = false;
        this.equationNode.forEach((sum, i) => {
          sum.active = true;
          sum.opacity = 0;
          sum.run(fadeIn(FADES[i]));
        });
      }),
      wait(Math.max(...FADES)),
    ];
  }
}
