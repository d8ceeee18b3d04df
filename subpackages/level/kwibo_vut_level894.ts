/** All that is lost hangs on the mother's belt, under her apron. Pull it off her. */
import { call, fadeOut, node, together, wait } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { on } from './kit/motions.ts';
import { bounded } from './kit/ways.ts';

/** The apron comes off once it is further than this from where it was, in units. */
const OFF = 50;

export class kwibo_vut_level894 extends StateMachine {
  override way = bounded;
  skirtNode1 = node();

  override onLoad(): void {
    super.onLoad();
    const { skirtNode1: apron } = this;
    const home = apron.position;
    const pulled = () => {
      if (apron.position.distance(home) > OFF) this.solve(call(this.click), together(on(apron, fadeOut(0.3)), wait(1)));
    };
    this.draggable(apron, undefined, { moved: pulled });
  }
}
