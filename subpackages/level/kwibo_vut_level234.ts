/** 3 + W = 8 in chalk. The W is two V, and the clock above knows what a V is worth: rub one of them away. */
import { node, nodes } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { rubAway } from './kit/rub.ts';

/** A finger that has gone so far is rubbing, in units. */
const STROKE = 60;

export class kwibo_vut_level234 extends Level {
  node3 = node();
  halves = nodes(2);
  /** What cannot be rubbed away: it only sneezes. */
  chalk = nodes();

  override onLoad(): void {
    for (const half of this.halves)
      rubAway(half, { reach: STROKE, while: () => !this.solved, gone: () => this.showRight() });
    for (const target of this.chalk)
      target.on('touch-move', e => e.location.distance(e.startLocation) > STROKE && this.react({ target }));
  }
}
