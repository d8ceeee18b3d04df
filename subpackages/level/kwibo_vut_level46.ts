/** A bear asleep on its feet, and a sofa that stands on end. Turn the phone to the right, and both lie down. */
import { node } from '../../engine/index.ts';
import { Posed } from './kit/posed.ts';

export class kwibo_vut_level46 extends Posed {
  bear = node();

  override onLoad(): void {
    super.onLoad();
    // Whoever drags the bear to the sofa gets the same answer as for a tap.
    this.bear.on('touch-cancel', () => this.react({ target: this.bear }));
  }
}
