/** A diary written in one evening: the snowman may melt and be dreamed of, but there is no 30th of February. */
import type { TouchEvent } from '../../engine/index.ts';
import { Inviting } from './kit/share.ts';

export class kwibo_vut_level136 extends Inviting {
  override right = 9;

  /** The cross stands where the finger was: the lines are long. */
  override onBtn(event: TouchEvent | undefined, code: string | number): void {
    const mark = this.wrongNode[+code - 1];
    if (event?.location && mark && !this.solved && !this.crossed.has(+code))
      mark.position = this.node.pointFromWorld(event.location);
    super.onBtn(event, code);
  }
}
