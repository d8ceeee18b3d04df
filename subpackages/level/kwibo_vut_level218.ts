/** Five empty shells and one snail queue for cabbage. Only one snail has come: set 1. */
import { flip, forever, moveTo, node, vec } from '../../engine/index.ts';
import { OpenTrap } from './kit/counter.ts';

export class kwibo_vut_level218 extends OpenTrap {
  /** The snail, which cannot wait. */
  btnNode = node();

  override onLoad(): void {
    this.btnNode.run(
      forever(moveTo(8, vec(-120, -20)), flip(), moveTo(16, vec(120, -20)), flip(), moveTo(8, vec(-28, -20))),
    );
  }
}
