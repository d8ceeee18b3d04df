/** Champagne in a temper, and a label that says what not to do. Do it: shake the phone, and the cork flies. */
import { call, jumpTo, node, rotateTo, vec } from '../../engine/index.ts';
import { Choice } from './kit/choice.ts';
import { onLift } from './kit/gestures.ts';

/** How far the bottle leans with a finger, in degrees a unit and at most. */
const LEAN = 0.15;
const MOST = 14;
/** A finger that has gone so far has swayed the bottle, in units. */
const SWAYS = 20;

export class kwibo_vut_level236 extends Choice {
  /** The cork, and the foam that follows it. */
  btn2 = node();
  btn3 = node();
  bottleNode = node();

  override onLoad(): void {
    this.watchPose('SHAKE', 0.2, () => this.pop());
    this.sway();
  }

  /** A finger can only rock it: the glass of the screen is between them. */
  private sway(): void {
    const { bottleNode: bottle } = this;
    let isSwayed = false;
    bottle.on('touch-start', () => {
      isSwayed = false;
    });
    bottle.on('touch-move', ({ location, startLocation }) => {
      if (this.solved) return;
      const way = location.x - startLocation.x;
      isSwayed ||= Math.abs(way) > SWAYS;
      bottle.angle = Math.max(-MOST, Math.min(MOST, LEAN * way));
    });
    onLift(bottle, () => {
      if (this.solved) return;
      bottle.run(rotateTo(0.2, 0));
      if (isSwayed) this.node.run(this.say(bottle, '隔着屏幕，晃不动！', 1.5));
      else this.react({ target: bottle });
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
