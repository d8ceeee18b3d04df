/** The family says that it has arrived, and the window is misted up. Rub it: they have been standing outside all the time. */
import { node } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { on, pulses } from './kit/motions.ts';
import { shade } from './kit/rub.ts';

/** How far from its start the finger must be, in units, and the opacity that each move then adds, of 255. */
const REACH = 30;
const STEP = 5;

/** Seconds until somebody knocks at the window. */
const KNOCK = 2;

export class kwibo_vut_level1081 extends StateMachine {
  touchNode = node();
  photoNode = node();
  moonNode = node();

  override onLoad(): void {
    super.onLoad();
    const { touchNode, photoNode: photo, moonNode: moon } = this;
    this.scheduleOnce(() => this.react({ target: touchNode }), KNOCK);
    touchNode.on('touch-move', event => {
      if (this.open && shade(event, photo, STEP, REACH)) this.solve(on(moon, pulses(2, 0.2)));
    });
  }
}
