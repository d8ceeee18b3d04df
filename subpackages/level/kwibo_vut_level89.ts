/** The stone again. If the car cannot come to the bus stop, the bus stop comes to the car, with the rabbit that waits there. */
import { call, jumpTo, node, vec } from '../../engine/index.ts';
import { Drive } from './kit/car.ts';
import { dragWithin, watchHeld } from './kit/gestures.ts';
import { hops } from './kit/motions.ts';

/** Where the rabbit sits in the car, from its middle, and how small it must make itself. */
const SEAT = { x: 18, y: 18, size: 0.6 };

export class kwibo_vut_level89 extends Drive {
  override near = 90;
  override eager = true;
  rabbitNode = node();
  private isHeld = () => false;

  override onLoad(): void {
    super.onLoad();
    const { guidepostNode: post, rabbitNode: rabbit } = this;
    const { y } = post;
    this.isHeld = watchHeld(post);
    dragWithin(post, { left: -370, right: 370, while: () => !this.solved });
    post.on('touch-move', () => {
      post.y = y;
      if (!this.solved && !rabbit.isMoving) rabbit.run(hops(1, 26, 0.1));
    });
  }

  protected override arrives(): boolean {
    return !this.isHeld() && super.arrives();
  }

  /** The rabbit gets in. */
  protected override ending(): number {
    const { rabbitNode: rabbit } = this;
    rabbit.moveInto(this.carNode, true);
    rabbit.run(
      jumpTo(0.5, vec(SEAT.x, SEAT.y), 110),
      call(() => {
        rabbit.pic = 'noto:rabbit-face';
        rabbit.scale = SEAT.size;
      }),
    );
    return super.ending();
  }
}
