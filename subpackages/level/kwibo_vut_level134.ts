/** He counts sheep and cannot sleep, whatever number is handed in. Tap the coffee on his bedside table. */
import { node, type TouchEvent } from '../../engine/index.ts';
import { TrapCounter } from './kit/counter.ts';

export class kwibo_vut_level134 extends TrapCounter {
  /** A ring round the cup. */
  redCircleNode = node();

  protected override isRight(): boolean {
    return false;
  }

  onClick(): void {
    if (this.solved) return;
    this.play(this.btnAudio);
    this.ringRound(this.redCircleNode);
  }

  /** What else stands there says that it was not to blame. */
  onPoke({ target }: TouchEvent): void {
    if (this.open) this.refused(target);
  }
}
