/** Sums of hands. They do not show fingers but the signs for numbers: thumb and little finger are a six. */
import { type Action, call, fadeIn, node, nodes, show, wait } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';
import { on, sways } from './kit/motions.ts';

/** Seconds in which each worked-out sum fades in; all begin at once. */
const FADES = [1.5, 2.5, 3.5];
/** Seconds until more such hands cheer. */
const CHEER = 1.2;

export class kwibo_vut_level24 extends Counter {
  override number = '6';
  /** Holds the keypad. */
  btnNode = node();
  equationNode = nodes(3);
  /** The hand that could as well be telephoning. */
  phoneNode = node();
  askedNode = node();
  /** Three sixes, which is what people write for "well done". */
  cheerNode = node();

  protected override reveal(): Action[] {
    return [
      call(() => {
        this.btnNode.active = false;
        this.askedNode.text = this.number;
        this.phoneNode.run(sways(6, 14, 0.1));
        this.equationNode.forEach((sum, i) => {
          sum.active = true;
          sum.opacity = 0;
          sum.run(fadeIn(FADES[i]));
        });
      }),
      wait(CHEER),
      on(
        this.cheerNode,
        show(),
        call(() => this.cheerNode.run(sways(8, 14, 0.1))),
      ),
      wait(Math.max(...FADES) - CHEER),
    ];
  }
}
