/** Thick smoke hides a little bird. Rub it away with long strokes. */
import { node } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { rubAway } from './kit/rub.ts';

export class kwibo_vut_level41 extends Level {
  smokeNode = node();

  override onLoad(): void {
    rubAway(this.smokeNode, { while: () => !this.solved, gone: () => this.showRight() });
  }
}
