/** The stone again. If the car cannot come to the bus stop, the bus stop comes to the car, with the rabbit that waits there. */
import { call, jumpTo, moveTo, node, vec } from '../../engine/index.ts';
import { Drive } from './kit/car.ts';
import { dragWithin, watchHeld } from './kit/gestures.ts';
import { hops } from './kit/motions.ts';

/** Where the rabbit looks out of the car's roof, from the middle of the car. */
const ROOF = vec(-4, 88);
/** How far in front of the car the bus stop stands in the end. */
const BESIDE = 125;

export class kwibo_vut_level89 extends Drive {
  override near = 90;
  override eager = true;
  rabbitNode = node();
  private isHeld = () => false;

  override onLoad(): void {
    super.onLoad();
    const { guidepostNode: post, rabbitNode: rabbit } = this;
    this.isHeld = watchHeld(post);
    dragWithin(post, { along: 'x', left: -370, right: 370, while: () => !this.solved });
    post.on('touch-move', () => {
      if (!this.solved && !rabbit.isMoving) rabbit.run(hops(1, 26, 0.1));
    });
  }

  protected override arrives(): boolean {
    return !this.isHeld() && super.arrives();
  }

  /** The rabbit gets in. */
  protected override ending(): void {
    const { rabbitNode: rabbit } = this;
    rabbit.moveInto(this.carNode, true);
    this.carNode.zOrder = 1;
    this.stopBeside();
    rabbit.run(
      jumpTo(0.5, ROOF, 110),
      call(() => {
        rabbit.pic = 'noto:rabbit-face';
      }),
    );
    super.ending();
  }

  /** A car that was still bouncing off the stone takes the rabbit and the bus stop back to the start. */
  protected override tryAgain(): void {
    super.tryAgain();
    if (this.solved) this.stopBeside();
  }

  private stopBeside(): void {
    const { carNode: car, guidepostNode: post } = this;
    post.run(moveTo(0.3, vec(car.x + BESIDE, post.y)));
  }
}
