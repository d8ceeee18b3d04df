/** Somebody has chalked an advertisement over the warning, and a car comes. Rub it off before the road ends. */
import {
  buttonOf,
  call,
  moveBy,
  type Node,
  node,
  repeat,
  rotateBy,
  scaleTo,
  together,
  vec,
  wait,
} from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { wipe } from './kit/rub.ts';

/** The way to where the road ends, the fall, and the way back, in units. */
const ROAD = vec(450);
const FALL = vec(0, -550);
const BACK = vec(-280);
/** How broadly a finger rubs, in units to either side, and the opacity that one move takes off, of 255. */
const FINGER = 30;
const STEP = 3;
/** Where the right mark stands, seen from the car, and how far left at the most. */
const MARK = vec(140, -110);
const LEFTMOST = -250;

export class kwibo_vut_level380 extends TouchSetup {
  guideboard = node();
  /** The chalk. */
  pointNode = node();
  car = node();
  /** The car is beyond the end of the road; it is too late to rub. */
  private falling = false;

  override onLoad(): void {
    super.onLoad();
    const { pointNode: chalk, guideboard } = this;
    this.setUpTouch(chalk, this.right, {
      moved: ({ location }) => {
        if (this.falling || !wipe(chalk, location, STEP, FINGER)) return;
        this.play(this.btnAudio);
        this.win();
      },
      lifted: tapped => {
        if (this.falling) return;
        if (tapped) this.onBtn({ target: guideboard }, this.right);
        else this.react({ target: chalk });
      },
    });
    this.drive();
  }

  private drive(): void {
    const { car, pointNode: chalk } = this;
    const { position: start } = car;
    car.run(
      moveBy(5, ROAD),
      call(() => {
        this.falling = true;
      }),
      together(moveBy(1, FALL), rotateBy(1, 900)),
      call(() => this.refuse({ target: car })),
      wait(0.5),
      call(() => {
        this.falling = false;
        car.angle = 0;
        car.position = start;
        chalk.active = true;
        chalk.opacity = 255;
        this.drive();
      }),
    );
  }

  /** Whoever has begun to rub is on the right way, and hears it. */
  protected override refused(thing?: Node): void {
    if (thing === this.car && this.pointNode.opacity < 255) super.refused(undefined, '= 擦');
    else super.refused(thing);
  }

  /** The driver has read it. */
  protected override succeed(): void {
    const { guideboard, car } = this;
    guideboard.run(repeat(3, scaleTo(0.1, 1), scaleTo(0.1, 1.1)));
    car.stopAll();
    buttonOf(car).interactable = false;
    car.angle = 0;
    car.scaleX *= -1;
    car.run(
      moveBy(0.8, BACK),
      call(() => {
        const { x, y } = car.position.plus(MARK);
        this.rightAt = vec(Math.max(LEFTMOST, x), y);
        this.showRightOn();
      }),
    );
  }
}
