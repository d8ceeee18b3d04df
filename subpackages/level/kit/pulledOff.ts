/** Things that come off when they are pulled far enough, and fade away. */
import { call, fadeOut, type Node } from '../../../engine/index.ts';
import { type Drag, HolidayScene, type Judge } from '../frame/ClickEvent.ts';

/** How far a thing must be pulled before it comes off, in units. */
const HOLD = 130;

export class PulledOff extends HolidayScene {
  /** The thing can be pulled off; `off` runs when it has faded away, `dropped` judges where it is let go before that. */
  protected pullable(thing: Node, off: () => void, dropped: Judge, how: Drag = {}): void {
    const home = thing.position;
    const moved = () => {
      if (thing.position.distance(home) <= HOLD) return;
      this.keep(thing);
      thing.run(
        fadeOut(0.5),
        call(() => {
          thing.active = false;
          off();
        }),
      );
    };
    this.draggable(thing, dropped, { taken: this.click, moved, ...how });
  }
}
