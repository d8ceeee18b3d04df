/** The earth has overslept. Neither noise nor a finger wakes it, so shake the phone. */
import { node, rotateTo } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';
import { onLift } from './kit/gestures.ts';

/** How far a finger can roll it on its pillow, in degrees, and how much of that a unit makes. */
const ROLL = { most: 20, unit: 0.2 };
/** Rolled less than this, it has only been tapped. */
const TAP = 4;

export class kwibo_vut_level53 extends SingleLock {
  earthNode = node();
  bedNode = node();

  override onLoad(): void {
    this.onPose('SHAKE', 0.2, () => this.solve());
    const { earthNode: earth } = this;
    earth.on('touch-move', ({ location, startLocation }) => {
      if (!this.open) return;
      earth.angle = Math.max(-ROLL.most, Math.min(ROLL.most, (location.x - startLocation.x) * ROLL.unit));
    });
    onLift(earth, () => {
      if (Math.abs(earth.angle) > TAP) this.react({ target: this.bedNode });
      earth.run(rotateTo(0.2, 0));
    });
  }
}
