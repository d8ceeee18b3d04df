/** Three portraits, and a black hair across them. It lies on the screen, not in the picture: brush it off. */
import { call, node, wait } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { conceal } from './kit/motions.ts';
import { bounded } from './kit/ways.ts';

/** The hair is gone once it was let go further than this from its place, across or up and down, in units. */
const OFF = 30;

export class kwibo_vut_level920 extends StateMachine {
  override way = bounded;
  hairNode = node();

  override onLoad(): void {
    super.onLoad();
    const { hairNode: hair } = this;
    const home = hair.position;
    this.draggable(hair, () => {
      const { x, y } = hair.position.minus(home);
      if (Math.max(Math.abs(x), Math.abs(y)) > OFF) this.solve(conceal(hair), call(this.click), wait(0.2));
      else this.react({ target: hair });
    });
  }
}
