/** A stone keeps a car from its bus stop. Tossed up with the phone when it is on the arrows, the car flies over it. */
import { bezierTo, call, node, vec } from '../../engine/index.ts';
import { Drive } from './kit/car.ts';

/** How near the car must be to the arrows to take off, in units. */
const NEAR = 30;

export class kwibo_vut_level60 extends Drive {
  /** The arrows on the road. */
  flyNode = node();
  /** Bends the flight. */
  middlePos = node();
  protected override bounce = 0.2;
  /** The phone was being tossed at the last step. */
  private tossed = false;

  override onLoad(): void {
    super.onLoad();
    this.watchPose('THROW');
  }

  /** Whoever tosses the car elsewhere than on the arrows hears where it would fly. */
  protected override step(): void {
    const { held } = this.pose!;
    if (this.tossed && !held) this.react({ target: this.flyNode });
    this.tossed = held;
    super.step();
  }

  protected override crashes(): boolean {
    const { x, y } = this.stoneNode;
    return super.crashes() && this.carNode.x < x && this.carNode.y < y + 60;
  }

  protected override roll(): void {
    super.roll();
    if (Math.abs(this.carNode.x - this.flyNode.x) < NEAR && this.pose!.held) this.fly();
  }

  private fly(): void {
    this.solved = true;
    const landing = this.guidepostNode.position.plus(vec(-25, -15));
    this.carNode.run(
      bezierTo(1, this.carNode.position, this.middlePos.position, landing),
      call(() => {
        this.pose!.stop();
        this.solve();
      }),
    );
  }
}
