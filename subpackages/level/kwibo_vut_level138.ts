/** Scissors love to be clean. The nappy has been washed, but a waterfall, cloth only by its name, makes them rusty. */
import { node } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { wrongMark } from './kit/marks.ts';

export class kwibo_vut_level138 extends FlagLock {
  /** The scissors. */
  img = node();
  wrong1Node = wrongMark<kwibo_vut_level138>(level => level.img);

  /** Each tap on the scissors gets a cross of its own. */
  playFalseAction(): void {
    if (!this.solved) this.crossOut(this.wrong1Node, this.img, this.wrong1Node.position);
  }
}
