/** Burger and fries cost 16 together. With a cola there are five off, so all three are cheaper: 15. */
import type { TouchEvent } from '../../engine/index.ts';
import { TrapCounter } from './kwibo_vut_level65.ts';

/** A number to find out from a picture in which more things answer to a touch than the one that gets a cross. */
export class LivelyCounter extends TrapCounter {
  /** The thing does what the template tells for it, and nothing is judged. */
  onTouch({ target }: TouchEvent): void {
    if (this.open) this.refused(target);
  }

  playFlaseaction(): void {
    this.playFalseAction();
  }
}

export class kwibo_vut_level102 extends LivelyCounter {
  override number = '15';
}
