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
    let way = 0;
    let said = '';
    const says = (text: string) => {
      if (said === text) return;
      said = text;
      three.run(sways(3, 10, 0.05));
      this.node.run(this.say(three, text));
    };
    rubAway(three, { reach: STROKE, while: () => !this.solved, gone: () => this.showRight() });
    three.on('touch-start', () => {
      way = 0;
      said = '';
    });
    three.on('touch-move', ({ location, startLocation, delta }: TouchEvent) => {
      if (this.solved) return;
      way += delta.length;
      if (location.distance(startLocation) > STROKE) says('哈哈，痒！');
      else if (way > 2 * STROKE && !said) says('擦长一点！');
    });
    for (const figure of this.chalk) figure.on('touch-start', () => figure.isMoving || figure.run(sways(2, 8, 0.05)));
  }
}
