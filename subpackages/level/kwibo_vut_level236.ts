/**
 * A bottle whose cork sits tight, and a label that says what not to do. Do it: shake the phone, or the bottle itself, and
 * the cork flies.
 */
import { call, jumpTo, node, rotateTo, vec } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { onLift } from './kit/gestures.ts';

/** How far the bottle leans with a finger, in degrees a unit and at most. */
const LEAN = 0.15;
const MOST = 14;
/** So often a finger must turn back, each time after so many units. */
const TURNS = 4;
const SWING = 30;

export class kwibo_vut_level236 extends FlagLock {
  /** The cork, and the foam that follows it. */
  btn2 = node();
  btn3 = node();
  bottleNode = node();

  override onLoad(): void {
    this.watchPose('SHAKE', 0.2, () => this.pop());
    this.shakeByHand();
  }

  private shakeByHand(): void {
    const { bottleNode: bottle } = this;
    let turns = 0;
    /** Where the finger has turned back last, and the furthest that it has come since. */
    let from = vec();
    let furthest = vec();
    bottle.on('touch-start', ({ location }) => {
      turns = 0;
      from = location;
      furthest = location;
    });
    bottle.on('touch-move', ({ location, startLocation }) => {
      if (this.solved) return;
      bottle.angle = Math.max(-MOST, Math.min(MOST, LEAN * (location.x - startLocation.x)));
      if (location.distance(from) >= furthest.distance(from)) furthest = location;
      else if (location.distance(furthest) > SWING) {
        from = furthest;
        furthest = location;
        if (++turns === TURNS) this.pop();
      }
    });
    onLift(bottle, () => {
      if (this.solved) return;
      bottle.run(rotateTo(0.2, 0));
      this.react({ target: bottle });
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
