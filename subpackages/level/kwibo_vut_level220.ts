/** A grid in which black dots flash up wherever one does not look. One is truly there: set 1. */
import { bus, call, fadeIn, node, wait } from '../../engine/index.ts';
import { ready } from './kit/marks.ts';
import { OpenTrap } from './kit/openTrap.ts';

export class kwibo_vut_level220 extends OpenTrap {
  /** The ring that closes round the one black dot. */
  redCircleNode = node();

  protected override solve(): void {
    this.solved = true;
    this.play(this.btnAudio);
    ready(this.redCircleNode).scale = 1;
    this.redCircleNode.run(
      call(() => bus.emit('game_success1')),
      fadeIn(0.1),
      wait(1),
      call(() => super.solve()),
    );
  }
}
