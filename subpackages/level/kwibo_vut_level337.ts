/** Too much fever to be believed, and mother is coming. A finger only heats it up: shake it down, with the phone. */
import { moveBy, type Node, node, type TouchEvent, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { measureWay } from './kit/gestures.ts';

/** Height of the bar at rest, and where it ends, in units. */
const FEVER = 130;
const TOP = 240;
/** Way of the slippers with each wrong answer, and how often they can go it. */
const STEP = vec(24, -34);
const STEPS = 4;
/** A finger that goes further on the thermometer swings it, in units. */
const SWUNG = 40;
/** Share of its way that a finger goes back along the bar when it pushes the knob. */
const STRAIGHT = 0.8;

export class kwibo_vut_level337 extends TouchSetup {
  override rightAt = vec(200, -50);
  /** The thermometer's bar. */
  rightGril = node();
  /** At the end of the bar, as if one could push it back. */
  knobNode = node();
  /** Mother's. */
  slippersNode = node();
  room = node();
  private pressed = false;
  /** The last finger has not only pressed on it. */
  private swung = false;
  private steps = 0;
  /** How far the last finger has gone on it. */
  private way = () => 0;

  override onLoad(): void {
    super.onLoad();
    this.onPose('SHAKE', 0.2, () => this.win());
    const { room, knobNode } = this;
    const thermometer = this.rightGril.parent!;
    this.onMovedByHand([room], () => this.refuseSwing());
    let fromKnob = false;
    thermometer.on('touch-start', ({ location }) => {
      this.pressed = !this.solved;
      fromKnob = knobNode.worldBox().contains(location);
    });
    this.way = measureWay(thermometer);
    // Whoever only pushes the knob back along its bar does not swing.
    const lifted = (_: boolean, { location, startLocation }: TouchEvent) =>
      this.letGo(fromKnob && startLocation.x - location.x > STRAIGHT * this.way());
    this.setUpTouch(thermometer, this.right, { lifted });
  }

  override update(dt: number): void {
    super.update(dt);
    const { rightGril: bar } = this;
    if (this.solved) return;
    bar.height = Math.min(TOP, Math.max(FEVER, bar.height + (this.pressed ? 1 : -1)));
    this.knobNode.y = bar.height;
    if (bar.height >= TOP) this.letGo();
  }

  private letGo(pushed = false): void {
    if (!this.pressed) return;
    this.pressed = false;
    this.swung = !pushed && this.way() > SWUNG;
    this.onBtn({ target: this.rightGril.parent }, this.right);
  }

  protected override refused(thing?: Node): void {
    if (this.swung) this.refuseSwing();
    else super.refused(thing);
    if (this.steps++ < STEPS) this.slippersNode.run(moveBy(0.3, STEP));
  }

  /** Swinging is right, but not on the screen. */
  private refuseSwing(): void {
    super.refused(undefined, '= swung');
  }

  protected override succeed(): void {
    this.rightGril.active = false;
    this.scheduleOnce(() => this.showRightOn(), 1);
  }
}
