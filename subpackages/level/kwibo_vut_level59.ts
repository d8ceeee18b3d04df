/** A flower stands above the water that it wants. Hold the phone upside down: then the water flows to it. */
import { node } from '../../engine/index.ts';
import { Posed } from './kit/posed.ts';

export class kwibo_vut_level59 extends Posed {
  shelf = node();
  room = node();

  /** Whoever turns the room with a finger hears that it is too weak. */
  override onLoad(): void {
    super.onLoad();
    this.onMovedByHand([this.room], () => this.react({ target: this.shelf }));
  }
}
