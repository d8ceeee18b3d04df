/**
 * The pins sleep so far away that no ball meets them, under a sign too small to read: "Don't zoom in!" Pull them nearer
 * with two fingers, as in a photo, then throw.
 */
import {
  bus,
  call,
  fadeOut,
  jumpBy,
  moveBy,
  node,
  nodes,
  pic,
  randomInt,
  rotateBy,
  scaleTo,
  together,
  vec,
  wait,
} from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';
import { onLift } from './kit/gestures.ts';
import { onPinch } from './kit/pinch.ts';

/** Size at which the pins are near enough. */
const NEAR = 1.4;
/** How far the ball rolls, and how far beside the pins it ends. */
const ROLL = 550;
const ASIDE = 200;

export class kwibo_vut_level231 extends SingleLock {
  override hold = 1.5;
  fallAudio = 'kwibo_vut_collide';
  /** The pins, which fly off together, and the ball. */
  btn1 = node();
  flockNode = node();
  btn2 = node();
  faceNode = nodes(4);

  override onLoad(): void {
    const { btn1: pins, btn2: ball } = this;
    const far = pins.scale;
    let least = far;
    pins.on('touch-start', () => {
      least = pins.scale;
    });
    onPinch(pins, ratio => {
      if (!this.open) return;
      pins.scale = Math.min(NEAR, Math.max(least, pins.scale * ratio));
      this.stir((pins.scale - far) / (NEAR - far));
    });
    onLift(pins, () => this.open && pins.scale === far && this.react({ target: pins }));
    onLift(ball, () => this.open && this.roll());
  }

  /** The nearer the pins, the more of them are awake. All of them: they can be hit, and nobody needs a tip. */
  private stir(nearness: number): void {
    const awake = Math.floor(nearness * this.faceNode.length + 1e-6);
    this.faceNode.forEach((face, i) => {
      face.find('eyes')!.pic = pic(i < awake ? 'eyes-open' : 'eyes-shut');
    });
    if (awake === this.faceNode.length) this.tips = [];
  }

  /** Once the tip is out, the ball hits in any case. */
  private roll(): void {
    const { btn2: ball, flockNode: flock } = this;
    this.busy = true;
    if (this.tips.length) {
      this.node.run(this.say(this.btn1, '太小，瞄不准吧？', 1.2, 'below'));
      const side = randomInt(2) ? -ASIDE : ASIDE;
      ball.run(
        together(moveBy(0.5, vec(side, ROLL)), scaleTo(0.5, 0.5)),
        wait(0.2),
        call(() => {
          this.wrongNode.position = ball.position;
          this.refuse();
        }),
      );
      return;
    }
    ball.run(together(moveBy(0.5, vec(0, ROLL)), scaleTo(0.5, 0.7)), fadeOut(0.1));
    flock.run(
      wait(0.35),
      call(() => this.play(this.fallAudio)),
      together(rotateBy(0.1, 960), scaleTo(0.2, 0.8), jumpBy(0.2, vec(600, 600), 500)),
      call(() => {
        flock.active = false;
        this.solve();
      }),
    );
  }

  protected override tryAgain(): void {
    bus.emit('onRestartBtn');
  }
}
