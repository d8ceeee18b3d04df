/** A jumper with three moth holes. Neck, sleeves and hem are holes too: seven. */
import { type Action, call, ease, moveBy, node, nodes, vec, wait } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';
import { oneByOne } from './kit/marks.ts';
import { reveal, sways } from './kit/motions.ts';

/** Seconds in which each number appears. */
const NUMBER = 0.5;
/** How far the moth flies off what it has bitten. */
const ASIDE = vec(95, -25);

export class kwibo_vut_level22 extends Counter {
  override number = '7';
  /** Numbers on the holes. */
  numNode = nodes(7);
  mothNode = node();
  biteNode = node();

  /** While its holes are counted, the moth bites another. */
  protected override reveal(): Action[] {
    const { mothNode: moth, biteNode: bite } = this;
    const feast = call(() => {
      moth.active = true;
      moth.scale = 1;
      moth.position = bite.position;
      moth.run(sways(5, 10, 0.05), reveal(bite), moveBy(0.2, ASIDE, ease.out), this.say(moth, '第8个！', 1.2));
    });
    const [made, bitten] = [this.numNode.slice(0, 4), this.numNode.slice(4)];
    return [...oneByOne(made, NUMBER), feast, ...oneByOne(bitten, NUMBER), wait(0.3)];
  }
}
