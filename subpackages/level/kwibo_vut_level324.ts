/** A tiger blocks a mountain road, and its dinner stands before its nose. Drive the dinner out of the picture. */
import {
  call,
  ease,
  forever,
  hide,
  moveBy,
  moveTo,
  type Node,
  node,
  rotateTo,
  scaleTo,
  vec,
  view,
} from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { sticksOut } from './kit/places.ts';
import { framed, sideways } from './kit/ways.ts';

/** A finger that goes farther than this drives the scooter, in units. */
const DRIVE = 20;

export class kwibo_vut_level324 extends TouchSetup {
  /** The scooter that brings the meat. */
  meatNode = node();
  tigerNode = node();
  /** Squashed for as long as the tiger leans on it. */
  mountainNode = node();
  scooter = node();
  /** The dinner has been driven somewhere, but not far enough. */
  private driven = false;

  override onLoad(): void {
    super.onLoad();
    const { meatNode: meat, tigerNode: tiger } = this;
    this.setUpTouch(meat, 2, {
      way: sideways,
      moved: () => {
        this.finished = sticksOut(meat);
      },
      lifted: (_, { location, startLocation }) => {
        this.driven = location.distance(startLocation) > DRIVE;
        this.onBtn({ target: meat }, 2);
      },
    });
    this.setUpTouch(tiger, 1, {
      way: framed(tiger, sideways),
      lifted: () => this.onBtn({ target: tiger }, 1),
    });
  }

  protected override refused(thing?: Node): void {
    super.refused(thing === this.meatNode && this.driven ? this.scooter : thing);
  }

  protected override succeed(): void {
    const { meatNode: meat, tigerNode: tiger, mountainNode: mountain } = this;
    const side = meat.x > 0 ? 1 : -1;
    meat.run(moveBy(0.2, vec(side * meat.width)), hide());
    tiger.run(
      forever(
        rotateTo(0.2, 15),
        rotateTo(0.2, -15),
        call(() => this.play(this.btnAudio)),
      ),
    );
    this.node.run(this.say(tiger, '站住！', 0.7));
    tiger.run(
      scaleTo(0.1, -side, undefined, 1),
      moveTo(1, vec(side * (view.width / 2 + tiger.width), tiger.y)),
      call(() => {
        tiger.stopAll();
        mountain.run(scaleTo(0.6, mountain.scaleX, ease.elasticOut, 1));
        this.showRightOn();
      }),
    );
  }
}
