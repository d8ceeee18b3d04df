/** The signpost says: airport. So the car flies there, over the stone, on the player's finger. */
import { call, moveTo, type Node, node, type TouchEvent, view } from '../../engine/index.ts';
import { Drive } from './kit/car.ts';
import { meet } from './kit/places.ts';

/** How far the car can be taken; too low, it is put back on the road. */
const SIDE = 280;
const SKY = 235;
const LOW = -200;
const ROAD = -192;
/** So far above the road the car has taken off. */
const LOFT = 20;
/** The heights between which a car that was only tapped stands on its place. */
const REST = { from: -196, to: -191 };

export class kwibo_vut_level162 extends Drive {
  override reach = 0;
  override eager = true;
  override knock = { turn: 180, slide: 100 };
  birdNode = node();
  /** Grows on the car as soon as it leaves the road. */
  wingNode = node();

  override onLoad(): void {
    super.onLoad();
    const { carNode: car } = this;
    car.yields = true;
    car.on('touch-start', () => this.open && this.started && this.node.run(this.say(car, '等我停下！')));
    car.on('touch-move', event => this.fly(event));
    car.on('touch-end', ({ target }) => {
      const rests = car.x === this.startNode.x && car.y > REST.from && car.y < REST.to;
      if (target === car && this.open && !this.started && rests) this.onCarBtn();
    });
  }

  private fly({ delta }: TouchEvent): void {
    const { carNode: car, birdNode: bird } = this;
    if (!this.open || this.started) return;
    if (Math.abs(car.x) > SIDE) car.x = Math.sign(car.x) * SIDE;
    else if (car.y < LOW) car.y = ROAD;
    else if (car.y > SKY) car.y = SKY;
    else car.position = car.position.plus(delta);
    this.wingNode.active = car.y > this.startNode.y + LOFT;
    if (meet(car, bird)) this.react({ target: car });
  }

  protected override arrives(): boolean {
    return meet(this.carNode, this.guidepostNode);
  }

  /** A car that hits the stone on a finger was only too low. */
  protected override refused(thing?: Node): void {
    super.refused(thing ?? (this.started ? undefined : this.wingNode));
  }

  /** One that has flown past the signpost, and off the screen, has missed it. */
  protected override roll(): void {
    super.roll();
    if (this.carNode.x > view.width / 2 + this.carNode.width) this.refuse(undefined, this.carNode);
  }

  protected override arrive(): void {
    this.solved = true;
    this.direction = 0;
    this.carBtnNode.active = false;
    this.carNode.run(
      moveTo(0.2, this.guidepostNode.position),
      call(() => this.solve()),
    );
  }

  protected override toStart(): void {
    super.toStart();
    this.carNode.y = this.startNode.y;
    this.wingNode.active = false;
  }
}
