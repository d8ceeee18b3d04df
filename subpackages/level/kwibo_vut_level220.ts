/** A grid in which black dots flash up wherever one does not look. One is truly there: set 1. */
import { node } from '../../engine/index.ts';
import { OpenTrap } from './kit/counter.ts';

export class kwibo_vut_level220 extends OpenTrap {
  /** The ring that closes round the one black dot. */
  redCircleNode = node();

  protected override solve(): void {
    this.play(this.btnAudio);
    this.ringRound(this.redCircleNode);
  }
}
