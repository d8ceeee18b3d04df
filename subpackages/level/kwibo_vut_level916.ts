/** Whom does the hero marry in the end? Pull the knob of the player to the last episode: to be continued. */
import { call, moveTo, node, nodes, together, vec, wait } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { on, swap } from './kit/motions.ts';

/** Places of the knob: from here on there is a wedding, there the series ends, and that is where the knob stops. */
const WEDDING = 0;
const END = 160;
const STOP = vec(240, 0);

export class kwibo_vut_level916 extends StateMachine {
  /** The knob. */
  touchNode = node();
  /** What the player shows: the hero with his rose, his wedding, the end. */
  boyNode = nodes(3);

  override onLoad(): void {
    super.onLoad();
    const { touchNode: knob } = this;
    this.draggable(knob, () => this.react({ target: knob }), {
      way: (to, from) => vec(to.x, from.y),
      moved: () => this.show(knob.x),
    });
  }

  private show(at: number): void {
    const [hero, wedding, end] = this.boyNode;
    if (at > END) {
      this.solve(
        swap([hero, wedding], end),
        together(on(this.touchNode, moveTo(0.1, STOP)), call(this.click), wait(0.5)),
      );
      return;
    }
    const marries = at > WEDDING;
    if (marries && !wedding.active) this.react({ target: wedding });
    hero.active = !marries;
    wedding.active = marries;
  }
}
