/**
 * Five animals hold their balloons in their mouths; the dog barks. Its string is too slippery to pull: follow it up, and
 * tap the balloon.
 */
import { nodes, wait } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { oneByOne } from './kit/marks.ts';

/** Seconds in which each piece of the string appears. */
const PIECE = 0.3;

export class kwibo_vut_level6 extends FlagLock {
  override right = 6;
  /** The loose string in red, piece by piece from the dog up. */
  lineNode = nodes(7);

  protected override solve(): void {
    super.solve(wait(this.hold), ...oneByOne(this.lineNode, PIECE));
  }
}
