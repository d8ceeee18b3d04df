/**
 * A chick on the scale, and only its net weight counts: without the down jacket. Two fingers on the sleeves pull it
 * apart in three goes. 净 also means clean, so the chick has a bath first.
 */
import {
  call,
  fadeOut,
  moveBy,
  type Node,
  node,
  nodes,
  randomInt,
  remove,
  repeat,
  rotateBy,
  scaleTo,
  type TouchEvent,
  together,
  vec,
} from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { onLift } from './kit/gestures.ts';
import { swap } from './kit/motions.ts';
import { onPinch } from './kit/pinch.ts';

/** How far feathers fly at the most, to each side. */
const FLIGHT = 300;
/** Way that a single finger must go before it has pulled at a sleeve or at the zip, in units. */
const PULL = 25;

export class kwibo_vut_level410 extends TouchSetup {
  override hold = 1.2;
  override rightAt = vec(30, -50);
  /** The chick, whatever it wears. */
  duck = node();
  /** In its jacket, and in the tub. */
  duckSpriteFrame = nodes(2);
  /** A feather; hidden, to be copied. */
  fur = node();
  pointer = node();
  /** The sleeves, and the zip, which is stuck. */
  left = node();
  right1 = node();
  zip = node();
  /** Pulls that the jacket still stands. */
  private playNum = 3;
  private isRuning = false;

  override onLoad(): void {
    super.onLoad();
    const { duck } = this;
    const fingers = new Set<number>();
    onPinch(duck, (_, { x, y }) => Math.abs(x) > Math.abs(y) && this.featherPicking());
    // One finger alone: a tap, until it pulls at a sleeve or another one joins it.
    let taps = false;
    duck.on('touch-start', ({ id }) => {
      fingers.add(id);
      taps = fingers.size === 1;
    });
    duck.on('touch-move', ({ location, startLocation }) => {
      const way = location.minus(startLocation);
      if (!taps || way.length < PULL) return;
      taps = false;
      const sleeve = way.x < 0 ? this.left : this.right1;
      this.react({ target: Math.abs(way.y) > Math.abs(way.x) ? this.zip : sleeve });
    });
    const lift = ({ id, location }: TouchEvent) => {
      if (this.solved) return;
      fingers.delete(id);
      this.playBtnSound();
      if (fingers.size) this.featherPicking();
      else if (taps && !this.isRuning) {
        const sleeve = [this.left, this.right1].find(end => end.worldBox().contains(location));
        this.react({ target: sleeve ?? duck });
      }
    };
    onLift(duck, lift);
  }

  playBtnSound(): void {
    this.play(this.btnAudio);
  }

  /** One pull: feathers fly, and the chick weighs less. */
  private featherPicking(): void {
    if (this.isRuning || this.solved) return;
    this.isRuning = true;
    if (--this.playNum <= 0) this.win();
    this.duck.run(
      repeat(2, scaleTo(0.1, 1.1), scaleTo(0.1, 1)),
      call(() => {
        this.isRuning = false;
      }),
    );
    for (let i = 0, count = 3 + randomInt(3); i < count; i++) this.throwFeather(0.5 + i * 0.1);
    this.pointer.run(rotateBy(0.5, -15));
  }

  private throwFeather(seconds: number): void {
    const feather: Node = this.node.add(this.fur.copy());
    const far = () => randomInt(2 * FLIGHT + 1) - FLIGHT;
    feather.active = true;
    feather.scale = 0;
    feather.run(
      together(moveBy(seconds, vec(far(), far())), rotateBy(seconds, 360), scaleTo(seconds, 1)),
      fadeOut(0.3),
      remove(),
    );
  }

  protected override succeed(): void {
    const [dressed, bare] = this.duckSpriteFrame;
    this.playBtnSound();
    this.node.run(swap(dressed, bare));
    this.scheduleOnce(() => this.showRightOn(), 1);
  }
}
