/**
 * Under its tarmac the road is a suitcase, and it has a handle. Pull it up, and the stone rolls out of the way. In the
 * end somebody comes for his luggage.
 */
import {
  call,
  moveBy,
  moveTo,
  node,
  rotateBy,
  rotateTo,
  scaleTo,
  together,
  type Vec,
  vec,
  wait,
} from '../../engine/index.ts';
import { Drive } from './kit/car.ts';
import { onLift } from './kit/gestures.ts';

/** Height above which the handle lifts the road, and how far that tilts, in degrees. */
const LIFTED = 20;
const TILT = 10;
/** The wheels of the suitcase stay on the ground. */
const WHEELS = vec(300, -390);
/** Where its rods end in the suitcase, and how long they are at first. */
const RODS = { end: -330, length: 210 };
/** Where the traveller holds the handle. */
const GRIP = vec(-288, -14);
/** Seconds in which a handle that was let go too early slides back. */
const BACK = 0.2;
/** Whoever has pulled it up so far was on the right way. */
const RISEN = 40;
/** How far the stone rolls, in units. */
const ROLL = 200;

export class kwibo_vut_level160 extends Drive {
  override near = 60;
  override reach = 100;
  override knock = { turn: 180, slide: 100 };
  dragNode = node();
  rodsNode = node();
  ground = node();
  stoneRoll = 'kwibo_vut_whoosh';
  private tilted = false;

  override onLoad(): void {
    super.onLoad();
    const { dragNode: handle } = this;
    // However long somebody pulls at the stone, it has the last word.
    this.stoneNode.on('touch-cancel', () => this.react({ target: this.stoneNode }));
    handle.yields = true;
    const home = handle.position;
    const letGo = () => {
      if (this.tilted) return;
      if (this.started) this.node.run(this.say(handle, '等车停了！'));
      else if (handle.y > home.y + RISEN) this.node.run(this.say(handle, '再高点！'));
      // Elsewhere it would stand behind things that a finger meets first.
      this.endWays(handle);
      handle.run(moveTo(BACK, home));
      this.rodsNode.run(scaleTo(BACK, 1));
    };
    handle.on('touch-start', () => !this.tilted && this.react({ target: handle }));
    onLift(handle, letGo);
    handle.on('touch-move', ({ delta }) => {
      if (this.started || this.solved) return;
      this.pull(handle.position.plus(delta));
      if (handle.y > LIFTED && !this.tilted) this.tilt();
    });
  }

  private pull(to: Vec): void {
    this.dragNode.position = to;
    this.rodsNode.scaleY = (to.y - RODS.end) / RODS.length;
  }

  private tilt(): void {
    this.tilted = true;
    const angle = (TILT * Math.PI) / 180;
    const turned = vec(
      WHEELS.x * Math.cos(angle) + WHEELS.y * Math.sin(angle),
      WHEELS.y * Math.cos(angle) - WHEELS.x * Math.sin(angle),
    );
    this.ground.run(together(rotateTo(0.3, TILT), moveBy(0.3, WHEELS.minus(turned))));
    this.node.run(
      wait(0.3),
      call(() => {
        this.play(this.stoneRoll);
        this.stoneNode.run(together(moveBy(1, vec(ROLL, 0)), rotateBy(1, 360)));
      }),
    );
  }

  protected override ending(): void {
    this.pull(GRIP);
    super.ending();
  }

  protected override crash(): void {
    this.turnWheels(0);
    super.crash();
  }
}
