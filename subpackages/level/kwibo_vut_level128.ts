/** 508 in matches, and one may be moved. The lower left one of the 8 makes the 5 a 9 and leaves a 9: 909. */
import { bus, call, fadeIn, moveTo, node, type TouchEvent, vec } from '../../engine/index.ts';
import { OpenCounter } from './kit/counter.ts';

export class kwibo_vut_level128 extends OpenCounter {
  override number = '909';
  matchNode = node();

  /** Nobody pokes the boss. */
  playFalseAction(event: TouchEvent): void {
    this.onBtn(event);
  }

  protected override solve(): void {
    this.solved = true;
    this.matchNode.run(
      moveTo(1, vec(-189, 263)),
      call(() => bus.emit('game_success1')),
      fadeIn(0.1),
      call(() => this.showRight()),
    );
  }
}
