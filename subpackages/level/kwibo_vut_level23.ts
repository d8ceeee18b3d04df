/** A pair of socks, each with a toe looking out. A foot must get in as well: four holes. */
import { type Action, nodes, wait } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';
import { oneByOne } from './kit/marks.ts';

export class kwibo_vut_level23 extends Counter {
  override number = '4';
  /** Numbers on the holes. */
  numNode = nodes(4);

  protected override reveal(): Action[] {
    return [...oneByOne(this.numNode, 0.5), wait(2)];
  }
}
