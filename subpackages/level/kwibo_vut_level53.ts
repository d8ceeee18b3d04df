/** The earth has overslept. Neither noise nor a finger wakes it, so shake the phone. */
import { node, rotateTo } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';
import { onLift } from './kit/gestures.ts';

/** How far a finger can roll it on its pillow, in degrees, and how much of that a unit makes. */
const ROLL = { most: 20, unit: 0.2 };

export class kwibo_vut_level53 extends SingleLock {
  earthNode = node();
  capNode = node();
  room = node();

  override onLoad(): void {
    this.onPose('SHAKE', 0.2, () => this.solve());
    const { earthNode: earth, room } = this;
    this.onMovedByHand([earth, room], () => this.react({ target: this.capNode }));
    earth.on('touch-move', ({ location, startLocation }) => {
      if (!this.open) return;
      earth.angle = Math.max(-ROLL.most, Math.min(ROLL.most, (location.x - startLocation.x) * ROLL.unit));
    });
    onLift(earth, () => earth.run(rotateTo(0.2, 0)));
  }
}
