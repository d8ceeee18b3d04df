/** A jumper with three moth holes. Neck, sleeves and hem are holes too: seven. */
import { type Action, call, node, nodes, vec, wait } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';
import { oneByOne } from './kit/marks.ts';

/** Seconds in which each number appears. */
const NUMBER = 0.5;
/** Where the moth sits while its holes are counted. */
const BESIDE = vec(-265, -215);

export class kwibo_vut_level22 extends Counter {
  override number = '7';
  /** Numbers on the holes. */
  numNode = nodes(7);
  mothNode = node();

  protected override reveal(): Action[] {
    const { mothNode: moth } = this;
    const boast = call(() => {
      moth.active = true;
      moth.scale = 1;
      moth.position = BESIDE;
      moth.run(this.say(moth, '5、6、7\n是我咬的！', 2));
    });
    const [made, bitten] = [this.numNode.slice(0, 4), this.numNode.slice(4)];
    return [...oneByOne(made, NUMBER), boast, ...oneByOne(bitten, NUMBER), wait(0.3)];
  }
}
