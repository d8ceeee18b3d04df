/** School is over at three, and nobody may touch the clock. Turn the phone to the right, and the hand points to three. */
import { device, ease, moveBy, node, rotateTo, scaleTo, together, vec } from '../../engine/index.ts';
import { Posed } from './kit/posed.ts';

/** How the school lies in a phone that stands upright: on its side, and no wider than the screen. */
const FALLEN = { angle: 90, way: vec(58, -70), size: 0.83, seconds: 0.5 };
/** Where the right mark then stands, between the bell and the clock. */
const TICK = vec(-80, 130);

export class kwibo_vut_level49 extends Posed {
  /** The whole picture. */
  school = node();
  /** What feels a finger on the hand of the clock. */
  dial = node();
  clock = node();
  room = node();

  override onLoad(): void {
    super.onLoad();
    const { dial, clock, room } = this;
    this.onMovedByHand([dial, room], thing => this.react({ target: thing === room ? clock : dial }));
  }

  /** Where the phone cannot feel how it is held, the school turns in its place. */
  protected override ending(): void {
    const { angle, way, size, seconds } = FALLEN;
    if (!device.hasMotionSensors) {
      this.rightNode.position = TICK;
      this.school.run(together(rotateTo(seconds, angle, ease.backOut), moveBy(seconds, way), scaleTo(seconds, size)));
    }
    super.ending();
  }
}
