/** A jumper with three moth holes. Neck, sleeves and hem are holes too: seven, and an octopus has a use for each of them. */
import { type Action, nodes, wait } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';
import { oneByOne } from './kit/marks.ts';

/** Seconds in which each number appears. */
const NUMBER = 0.5;

export class kwibo_vut_level22 extends Counter {
  override number = '7';
  /** Numbers on the holes. */
  numNode = nodes(7);

  protected override reveal(): Action[] {
    return [...oneByOne(this.numNode, NUMBER), wait(0.3)];
  }
}
