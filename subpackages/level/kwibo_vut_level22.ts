/** A jumper with three moth holes. Neck, sleeves and hem are holes too: seven. */
import { type Action, call, ease, moveTo, node, nodes, scaleTo, vec, wait } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';
import { oneByOne } from './kit/marks.ts';
import { reveal } from './kit/motions.ts';

/** Seconds in which each number appears. */
const NUMBER = 0.5;
/** Where the moth sits, seen from what it bites. */
const ASIDE = vec(95, -25);

export class kwibo_vut_level22 extends Counter {
  override number = '7';
  /** Numbers on the holes. */
  numNode = nodes(7);
  mothNode = node();
  biteNode = node();

  /** The moth comes out of the last hole, and makes itself another when that one is counted. */
  protected override reveal(): Action[] {
    const { mothNode: moth, biteNode: bite } = this;
    const comesOut = call(() => {
      moth.active = true;
      moth.run(this.say(moth, '这是我家！', 2, 'left'), scaleTo(0.2, 1, ease.backOut));
    });
    const movesOn = call(() => moth.run(moveTo(0.2, bite.position.plus(ASIDE), ease.out), reveal(bite)));
    const last = this.numNode.slice(-1);
    return [comesOut, ...oneByOne(this.numNode.slice(0, -1), NUMBER), movesOn, ...oneByOne(last, NUMBER), wait(0.3)];
  }
}
