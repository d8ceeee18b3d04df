/** Three portraits, and a black hair across them. It lies on the screen, not in the picture: brush it off. */
import { call, node, wait } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { conceal } from './kit/motions.ts';
import { bounded } from './kit/ways.ts';

/** The hair is gone once it was let go further than this from its place, across or up and down, in units. */
const OFF = 30;
/** What the three say to whoever taps the own head, at the top of the screen. */
const OWNED = ['猜对了', '你的！', '拿走吧'];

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
    const own = () => {
      if (this.open) for (const [i, text] of OWNED.entries()) this.node.find(`words${i + 1}`)!.text = text;
    };
    kwibo_vut_Common.gameScene?.node?.find('titlesBtn2')?.on('touch-end', own, this);
  }
}
