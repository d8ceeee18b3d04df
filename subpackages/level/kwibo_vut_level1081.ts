/**
 * The family says that it has arrived. At the door waits only the cat; but the window is misted up. Rub it: they have been
 * standing outside all the time.
 */
import { node } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { on, pulses } from './kit/motions.ts';
import { shade } from './kit/rub.ts';

/** How far from its start the finger must be, in units, and the opacity that each move then adds, of 255. */
const REACH = 30;
const STEP = 5;

/** A finger that has gone less than this has knocked, in units. */
const TAP = 10;

export class kwibo_vut_level1081 extends StateMachine {
  touchNode = node();
  photoNode = node();
  moonNode = node();

  override onLoad(): void {
    super.onLoad();
    const { touchNode, photoNode: photo, moonNode: moon } = this;
    let rubbed = false;
    touchNode.on('touch-start', () => {
      rubbed = false;
    });
    touchNode.on('touch-end', () => rubbed || this.react({ target: touchNode }));
    touchNode.on('touch-move', event => {
      rubbed ||= event.location.distance(event.startLocation) > TAP;
      if (this.open && shade(event, photo, STEP, REACH)) this.solve(on(moon, pulses(2, 0.2)));
    });
  }
}
