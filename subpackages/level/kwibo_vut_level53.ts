/** The earth has overslept. Neither noise nor a finger wakes it, so shake the phone. */
import { type Node, node, rotateTo, type TouchEvent } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';
import { measureWay, onLift } from './kit/gestures.ts';

/** How far a finger can roll it on its pillow, in degrees, and how much of that a unit makes. */
const ROLL = { most: 20, unit: 0.2 };
/** A finger that has gone further than this, in units, has shaken it: the right idea, but too small. */
const SHAKEN = 60;

export class kwibo_vut_level53 extends SingleLock {
  earthNode = node();
  capNode = node();
  private way = () => 0;

  override onLoad(): void {
    this.onPose('SHAKE', 0.2, () => this.solve());
    const { earthNode: earth } = this;
    this.way = measureWay(earth);
    earth.on('touch-move', ({ location, startLocation }) => {
      if (!this.open) return;
      earth.angle = Math.max(-ROLL.most, Math.min(ROLL.most, (location.x - startLocation.x) * ROLL.unit));
    });
    onLift(earth, () => {
      if (this.way() > SHAKEN) this.react({ target: this.capNode });
      earth.run(rotateTo(0.2, 0));
    });
  }

  override onBtn(event: TouchEvent | undefined, code: string | number): void {
    if (this.way() <= SHAKEN) super.onBtn(event, code);
  }

  override pulledAt(thing: Node): void {
    if (thing !== this.earthNode) super.pulledAt(thing);
  }
}
