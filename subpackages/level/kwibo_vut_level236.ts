/** Champagne in a temper, and a label that says what not to do. Do it: shake the phone, and the cork flies. */
import { call, jumpTo, node, rotateTo, vec } from '../../engine/index.ts';
import { Choice } from './kit/choice.ts';
import { directionOf, onLift } from './kit/gestures.ts';

/** How far the bottle leans with a finger, in degrees a unit and at most. */
const LEAN = 0.15;
const MOST = 14;

export class kwibo_vut_level236 extends Choice {
  /** The cork, and the foam that follows it. */
  btn2 = node();
  btn3 = node();
  bottleNode = node();
  table = node();

  override onLoad(): void {
    this.watchPose('SHAKE', 0.2, () => this.pop());
    this.sway();
  }

  /** A finger can only rock it: the glass of the screen is between them. */
  private sway(): void {
    const { bottleNode: bottle, btn2: cork, table } = this;
    this.onMovedByHand([bottle, cork, table], (thing, event) => {
      if (thing === cork && directionOf(event) === 'up') this.react({ target: cork });
      else this.node.run(this.say(bottle, '隔着屏幕，晃不动！', 1.5));
    });
    bottle.on('touch-move', ({ location, startLocation }) => {
      if (this.solved) return;
      bottle.angle = Math.max(-MOST, Math.min(MOST, LEAN * (location.x - startLocation.x)));
    });
    onLift(bottle, event => {
      if (this.solved) return;
      bottle.run(rotateTo(0.2, 0));
      if (!event.isTaken) this.react({ target: bottle });
    });
  }

  private pop(): void {
    this.solved = true;
    this.bottleNode.run(rotateTo(0.2, 0));
    this.btn2.run(
      jumpTo(0.4, vec(-100, 200), 100),
      call(() => {
        this.btn3.active = true;
        this.usePose(() => this.solve());
      }),
    );
  }
}
