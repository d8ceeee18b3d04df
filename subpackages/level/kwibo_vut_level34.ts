/** Grandma wants to cross the street but cannot walk that far. So let the street cross grandma: pull it to her left. */
import { moveTo, node } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { dragWithin, onLift, watchHeld } from './kit/gestures.ts';

/** How far to her left the middle of the street must lie, in units. */
const PAST = 140;
/** Units that a car drives in a second, and how far above and below the street it turns up and is gone. */
const SPEED = 190;
const OUTSIDE = 490;
/** How far grandma can be pulled, in units. */
const YIELDS = 28;
/** Where the car is that speaks for all, in units above the middle of the street. */
const SPEAKER = 200;

export class kwibo_vut_level34 extends Level {
  grandmaNode = node();
  roadNode = node();
  /** The cars on the street. */
  trafficNode = node();
  private isHeld = () => false;

  override onLoad(): void {
    const { grandmaNode: grandma, roadNode: road } = this;
    this.isHeld = watchHeld(road);
    dragWithin(road, { bottom: -130, top: 10, while: () => !this.solved });
    road.on('touch-start', () => this.brake());
    // Everybody first tries to lead her over by the hand. A street beneath her can be pulled on all the same.
    grandma.passesTouches = true;
    const home = grandma.position;
    grandma.on('touch-move', ({ location, startLocation }) => {
      if (this.solved || this.isHeld()) return;
      grandma.x = home.x + Math.max(-YIELDS, Math.min(YIELDS, location.x - startLocation.x));
    });
    onLift(grandma, () => {
      if (this.solved || this.isHeld()) return;
      this.stage.land(grandma);
      grandma.run(moveTo(0.1, home));
      this.react({ target: grandma });
    });
    this.goal(() => !this.isHeld() && road.x < grandma.x - PAST);
  }

  override update(dt: number): void {
    super.update(dt);
    if (this.isHeld()) return;
    for (const car of this.trafficNode.children) {
      car.y -= SPEED * dt;
      if (car.y < -OUTSIDE) car.y += 2 * OUTSIDE;
    }
  }

  /** The cars stop while their street is being moved; one complains. */
  private brake(): void {
    if (this.solved) return;
    const [car] = [...this.trafficNode.children].sort((a, b) => Math.abs(a.y - SPEAKER) - Math.abs(b.y - SPEAKER));
    this.node.run(this.say(car, '哎哎哎！', 1.4));
  }
}
