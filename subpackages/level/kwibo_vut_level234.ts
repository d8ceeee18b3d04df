/** 3 + W = 8 in chalk. The W is two V, and the clock above knows what a V is worth: rub one of them away. */
import { moveTo, type Node, node, nodes } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { rubAway } from './kit/rub.ts';

/** A finger that has gone so far is rubbing, in units. */
const STROKE = 20;

export class kwibo_vut_level234 extends Level {
  /** The 3, which is chalk like the rest. */
  node3 = node();
  halves = nodes(2);
  /** What cannot be rubbed away: it only sneezes. */
  chalk = nodes();

  override onLoad(): void {
    const [first, second] = this.halves;
    const middle = first.position.plus(second.position).times(0.5);
    const rub = (half: Node, rest: Node) => {
      const gone = () => {
        rest.run(moveTo(0.3, middle));
        this.showRight();
      };
      rubAway(half, { reach: STROKE, while: () => !this.solved, gone });
    };
    rub(first, second);
    rub(second, first);
    for (const target of this.chalk)
      target.on('touch-move', e => e.location.distance(e.startLocation) > STROKE && this.react({ target }));
  }
}
