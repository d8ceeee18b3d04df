/** An ant wants to lift a barbell. It takes two fingers, and they must not let go before the bar is at the line. */
import { call, moveTo, type Node, node, type TouchEvent, type Vec } from '../../engine/index.ts';
import { ClickScene } from './frame/ClickEvent.ts';
import { onLift } from './kit/gestures.ts';

/** How far two fingers push it to the line, and how far one comes, in units. */
const GOAL = 300;
const ONE_FINGER = 120;
/** How far one finger tilts the bar, in degrees, and how far from its middle that is. */
const TILT = { least: 4, most: 14, reach: 330 };

export class kwibo_vut_level359 extends ClickScene {
  dumbbell = node();
  private home!: Vec;
  private isHeld = false;
  /** Way of the fingers since they took hold, and how many they are. */
  private pushed = 0;
  private fingers = 0;

  override onLoad(): void {
    super.onLoad();
    const { dumbbell } = this;
    this.home = dumbbell.position;
    dumbbell.on('touch-start', event => {
      this.isHeld = this.open;
      if (this.isHeld) this.tilt(event);
    });
    dumbbell.on('touch-move', event => this.isHeld && this.push(event));
    const letGo = () => this.isHeld && this.drop();
    onLift(dumbbell, letGo);
  }

  /** The finger that goes up most counts. */
  private push(event: TouchEvent): void {
    const { touches } = event;
    const { x, y } = touches.map(touch => touch.delta).reduce((most, delta) => (delta.y > most.y ? delta : most));
    if (y > 0) {
      this.dumbbell.y += y;
      this.pushed += Math.abs(x) + y;
    }
    this.tilt(event);
    if (touches.length > 1 && this.pushed >= GOAL) {
      this.isHeld = false;
      this.solve();
    } else if (touches.length === 1 && this.pushed >= ONE_FINGER) this.drop();
  }

  /** One finger lifts only its own end. */
  private tilt({ touches, location }: TouchEvent): void {
    const { least, most, reach } = TILT;
    this.fingers = touches.length;
    const side = this.node.pointFromWorld(location).x / reach;
    const pushed = Math.min(1, this.pushed / ONE_FINGER);
    this.dumbbell.angle = touches.length > 1 ? 0 : -side * (least + (most - least) * pushed);
  }

  private drop(): void {
    const { dumbbell } = this;
    dumbbell.angle = 0;
    this.isHeld = false;
    this.busy = true;
    this.pushed = 0;
    dumbbell.run(
      moveTo(0.1, this.home),
      call(() => {
        this.busy = false;
        this.refuse({ target: dumbbell });
      }),
    );
  }

  /** Two fingers are right, but one has let go. */
  protected override refused(thing?: Node): void {
    if (this.fingers > 1) super.refused(undefined, '= 松手');
    else super.refused(thing);
  }
}
