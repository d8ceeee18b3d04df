/** The earth is hot, and sits in a snow globe. A tap loosens a single flake: shake the phone, or the globe, and it snows. */
import { moveTo, node, type TouchEvent } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';
import { onLift } from './kit/gestures.ts';

/** How far a finger goes to and fro until it snows, in units; one that goes less than a tap does has not shaken at all. */
const SHAKEN = 500;
const TAP = 20;
/** How much of the finger's way the heavy globe follows. */
const FOLLOWS = 0.3;

export class kwibo_vut_level53 extends SingleLock {
  earthNode = node();
  /** How far the finger has gone since it came down. */
  private way = 0;

  override onLoad(): void {
    const { earthNode: globe } = this;
    const home = globe.position;
    const snow = () => this.solve();
    this.onPose('SHAKE', 0.2, snow);
    globe.on('touch-start', () => {
      this.way = 0;
    });
    globe.on('touch-move', ({ delta, location, startLocation }) => {
      if (!this.open) return;
      this.way += delta.length;
      globe.position = home.plus(location.minus(startLocation).times(FOLLOWS));
      if (this.way > SHAKEN) this.usePose(snow);
    });
    onLift(globe, () => globe.run(moveTo(0.1, home)));
  }

  /** Shaken too little, it answers as to a tap, but that is not wrong. */
  override onBtn(event: TouchEvent | undefined, code: string | number): void {
    if (this.way < TAP) super.onBtn(event, code);
    else this.react({ target: this.earthNode });
  }
}
