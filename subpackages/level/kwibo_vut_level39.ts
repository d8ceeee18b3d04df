/** A stone keeps a car from its bus stop. The world is round: swiped backwards, the car comes in from the other side. */
import { node, show } from '../../engine/index.ts';
import { Drive } from './kit/car.ts';
import { directionOf, onLift, onSwipe } from './kit/gestures.ts';
import { pulses } from './kit/motions.ts';

/** Where the car leaves the road on the left, and where it comes in again on the right, from the middle. */
const EDGE = 470;

export class kwibo_vut_level39 extends Drive {
  override eager = true;
  /** The sign for the other way round; somebody puts it up once the car has met the stone. */
  farNode = node();
  /** Gets on at the other end of the world. */
  penguinNode = node();

  override onLoad(): void {
    super.onLoad();
    onSwipe(
      this.carNode,
      way => way === 'left' && this.turnRound(),
      () => this.open,
    );
    onLift(this.carNode, touch => {
      if (this.open && !this.started && touch.target === this.carNode && directionOf(touch) !== 'left')
        this.refused(undefined, '= ahead');
    });
    onLift(this.guidepostNode, () => this.react({ target: this.guidepostNode }));
  }

  private turnRound(): void {
    this.direction = -1;
    this.carNode.scaleX = -1;
    if (!this.started) this.onCarBtn();
  }

  protected override arrives(): boolean {
    return this.carNode.x > this.stoneNode.x && this.carNode.x < this.guidepostNode.x;
  }

  protected override crashes(): boolean {
    return super.crashes() && this.carNode.x < this.guidepostNode.x;
  }

  protected override tryAgain(): void {
    super.tryAgain();
    if (!this.farNode.active) this.farNode.run(show(), pulses(1, 0.15, 1.2));
  }

  protected override roll(): void {
    super.roll();
    if (this.carNode.x >= -EDGE) return;
    this.carNode.x = EDGE;
    this.penguinNode.active = true;
  }
}
