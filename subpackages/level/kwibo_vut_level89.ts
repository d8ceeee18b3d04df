/**
 * The stone again. If the car cannot come to the bus stop, the bus stop comes to the car, with the rabbit that waits
 * there. Then the stone gets on: it has been waiting for a bus all the time.
 */
import { call, ease, jumpTo, moveTo, node, scaleTo, vec } from '../../engine/index.ts';
import { Drive } from './kit/car.ts';
import { dragWithin, watchHeld } from './kit/gestures.ts';
import { hops } from './kit/motions.ts';

/** Where the stone lands on the car, and where it sits when that is flat, from the middle of the car. */
const SEAT = { high: vec(0, 115), low: vec(0, 158) };
const FLAT = 0.6;
/** How far in front of the car the bus stop stands in the end. */
const BESIDE = 230;
/** A finger that takes the bus stop further than this means it, in units. */
const PULLED = 40;

export class kwibo_vut_level89 extends Drive {
  override near = 90;
  override eager = true;
  rabbitNode = node();
  /** The stone once it is on the car, and goes where that goes. */
  passengerNode = node();
  private isHeld = () => false;

  override onLoad(): void {
    super.onLoad();
    const { guidepostNode: post, rabbitNode: rabbit } = this;
    this.isHeld = watchHeld(post);
    const says = (text: string) => this.node.run(this.say(rabbit, text, undefined, 'below'));
    dragWithin(post, {
      along: 'x',
      left: -370,
      right: 370,
      while: () => !this.solved,
      tap: () => !this.solved && says('光戳，它可不走！'),
    });
    post.on('touch-end', ({ location, startLocation }) => {
      const isPulled = location.x < startLocation.x - PULLED;
      if (isPulled && !this.solved && !super.arrives()) says('还没挨着车呢！');
    });
    post.on('touch-move', () => {
      if (!this.solved && !rabbit.isMoving) rabbit.run(hops(1, 26, 0.1));
    });
  }

  protected override arrives(): boolean {
    return !this.isHeld() && super.arrives();
  }

  /** The stone gets on. */
  protected override ending(): void {
    const { carNode: car, stoneNode: stone, passengerNode: passenger } = this;
    passenger.position = car.placeOf(stone);
    stone.active = false;
    passenger.active = true;
    car.zOrder = 1;
    this.stopBeside();
    passenger.run(
      jumpTo(0.45, SEAT.high, 170),
      call(() => {
        this.play(this.collideAudio);
        car.run(scaleTo(0.2, 1, ease.backOut, FLAT));
        car.y -= (car.height * (1 - FLAT)) / 2;
        passenger.run(moveTo(0.2, SEAT.low, ease.backOut));
        passenger.run(scaleTo(0.2, passenger.scaleX, ease.backOut, passenger.scaleY / FLAT));
      }),
    );
    super.ending();
  }

  /** A car that was still bouncing off the stone takes the bus stop back to the start. */
  protected override tryAgain(): void {
    super.tryAgain();
    if (this.solved) this.stopBeside();
  }

  private stopBeside(): void {
    const { carNode: car, guidepostNode: post } = this;
    post.run(moveTo(0.3, vec(car.x + BESIDE, post.y)));
  }
}
