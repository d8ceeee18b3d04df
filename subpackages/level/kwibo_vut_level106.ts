/** 1 + 1 = 32: somebody has squeezed a 3 in. Chalk can be wiped off: rub the 3 away with long strokes. */
import { node, nodes, type TouchEvent } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { sways } from './kit/motions.ts';
import { rubAway } from './kit/rub.ts';

/** A finger that has gone so far is rubbing, in units. */
const STROKE = 80;

export class kwibo_vut_level106 extends Level {
  node3 = node();
  /** The other figures. The teacher has pressed hard: they only wobble. */
  chalk = nodes(4);

  override onLoad(): void {
    const { node3: three } = this;
    let tickled = false;
    rubAway(three, { reach: STROKE, while: () => !this.solved, gone: () => this.showRight() });
    three.on('touch-start', () => {
      tickled = false;
    });
    three.on('touch-move', ({ location, startLocation }: TouchEvent) => {
      if (tickled || this.solved || location.distance(startLocation) <= STROKE) return;
      tickled = true;
      three.run(sways(3, 10, 0.05));
      this.node.run(this.say(three, '哈哈，痒！'));
    });
    for (const figure of this.chalk) figure.on('touch-start', () => figure.isMoving || figure.run(sways(2, 8, 0.05)));
  }
}
