/** Someone holy stands in a cloud. Rub it away with long strokes: it is dad, who has burnt the fish. */
import { node } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { measureWay, onLift } from './kit/gestures.ts';
import { rubAway } from './kit/rub.ts';

/** Opacity of the smoke from which on he fears to be recognised, of 255. */
const THIN = 200;
/** A finger that goes less than this has tapped. */
const TAP = 5;

export class kwibo_vut_level41 extends Level {
  smokeNode = node();
  panNode = node();

  override onLoad(): void {
    const { smokeNode: smoke, panNode: pan } = this;
    rubAway(smoke, { while: () => !this.solved, gone: () => this.showRight() });
    smoke.on('touch-start', ({ location }) => {
      if (this.solved) return;
      if (pan.worldBox().contains(location)) this.react({ target: pan });
      else if (smoke.opacity > THIN) this.react({ target: smoke });
      else this.refused(undefined, '= thin');
    });
    const way = measureWay(smoke);
    onLift(smoke, ({ location }) => {
      if (!this.solved && way() < TAP && !pan.worldBox().contains(location)) this.refused(undefined, '= poked');
    });
  }
}
