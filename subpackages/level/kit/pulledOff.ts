/** Things that come off when they are pulled far enough, and fade away. */
import { call, fadeOut, type Node, node, wait } from '../../../engine/index.ts';
import { type Drag, FestivalScene, type Judge } from '../frame/ClickEvent.ts';
import { StateMachine } from '../frame/StateMachine.ts';
import { on } from './motions.ts';
import { bounded } from './ways.ts';

/** How far a thing must be pulled before it comes off, in units. */
const HOLD = 130;

export class PulledOff extends FestivalScene {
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

/** So far from its place a garment has come off, in units. */
const OFF = 50;

/** Somebody wears what others miss: pull it off, and the level is solved. */
export class TakenOff extends StateMachine {
  override way = bounded;
  /** The garment. */
  skirtNode1 = node();

  override onLoad(): void {
    super.onLoad();
    const { skirtNode1: garment } = this;
    const moved = () => {
      if (garment.position.distance(this.homes.get(garment)!) > OFF)
        this.solve(call(this.click), on(garment, fadeOut(0.3)), wait(0.7));
    };
    this.draggable(garment, undefined, { moved });
  }
}
