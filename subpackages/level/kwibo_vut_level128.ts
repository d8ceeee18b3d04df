/** A rise of one match. The pay slip seems to say 605, but it is upside down: 509, and the match makes it 909. */
import { bus, call, fadeIn, moveTo, node, rotateTo, type TouchEvent, together, vec } from '../../engine/index.ts';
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
      together(moveTo(1, vec(-189, 263)), rotateTo(1, 0)),
      call(() => bus.emit('game_success1')),
      fadeIn(0.1),
      call(() => this.showRight()),
    );
  }
}
