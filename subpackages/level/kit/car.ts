/**
 * A car, a stone on the road and a signpost behind it. The start button drives the car into the stone; each level has
 * another way past it. The template uses the piece "drive"; the level says when the car `crashes`, if that takes more
 * than coming near the stone, and sets `free` once nothing bars the road. Under "wrong", acts tell what happens when the
 * car hits the stone; under "stone" and "car", what these two do when they are touched.
 */
import {
  call,
  ease,
  forever,
  moveBy,
  node,
  nodes,
  pic,
  rotateBy,
  type TouchEvent,
  together,
  vec,
  wait,
} from '../../../engine/index.ts';
import { SingleLock } from '../frame/FlagLock.ts';
import { onLift } from './gestures.ts';
import { wrongMark } from './marks.ts';
import { meet } from './places.ts';

/** Seconds between two steps of the car, and how far each takes it, in units. */
const PACE = 0.05;
const STRIDE = 5;
/** How far above or below the signpost the car may be when it arrives. */
const LEVEL = 30;
/** How far above the stone the cross stands, so that its face stays free. */
const CROSS = 130;

export class Drive extends SingleLock {
  startNode = node();
  carNode = node();
  wheelNode = nodes(2);
  carBtnNode = node();
  stoneNode = node();
  stonePosNode = node();
  guidepostNode = node();
  override wrongNode = wrongMark<Drive>(level => level.stoneNode);
  collideAudio = 'kwibo_vut_collide';
  /** How far the middle of the car is from the middle of the stone when they crash; with 0 the two must touch. */
  reach = 200;
  /** How near the car must come to the signpost, middle to middle. */
  near = 110;
  /** The wheels turn on when the car has arrived. */
  eager = false;
  /** How a stone that was hit tips over: degrees, and units to the right. */
  knock = { turn: 90, slide: 0 };
  /** Seconds in which the car bounces back. */
  protected bounce = 0.1;
  protected started = false;
  /** 1 forwards, -1 backwards, 0 stopped. */
  protected direction = 1;
  /** Nothing bars the road any more. */
  protected free = false;
  /** The stone's eyes while it has its peace. */
  protected calm = '';

  override onLoad(): void {
    this.calm = this.stoneNode.find('eyes')?.pic ?? '';
    this.wrongNode.y += CROSS;
    this.toStart();
    this.poll(PACE, () => this.step());
    for (const thing of [this.stoneNode, this.carNode]) {
      if (!(thing.name in this.acts)) continue;
      const answer = ({ target }: TouchEvent) => target === thing && this.react({ target });
      thing.on('touch-start', answer);
      // Whoever pulls for long has missed what it said.
      onLift(thing, answer);
    }
  }

  onCarBtn(): void {
    this.started = true;
    this.carBtnNode.active = false;
    this.turnWheels(this.direction);
    this.look(pic('eyes-open'));
  }

  protected step(): void {
    if (this.solved) return;
    if (this.arrives()) this.arrive();
    else if (this.busy) return;
    else if (!this.free && this.crashes()) this.crash();
    else if (this.started) this.roll();
  }

  protected arrives(): boolean {
    const { x, y } = this.guidepostNode.position.minus(this.carNode.position);
    return Math.abs(x) < this.near && Math.abs(y) < LEVEL;
  }

  protected crashes(): boolean {
    const { carNode: car, stoneNode: stone, reach } = this;
    return reach ? car.x > stone.x - reach : meet(car, stone);
  }

  protected roll(): void {
    this.carNode.x += STRIDE * this.direction;
  }

  protected arrive(): void {
    this.direction = 0;
    this.carBtnNode.active = false;
    if (!this.eager) this.turnWheels(0);
    this.solve();
  }

  protected crash(): void {
    this.busy = true;
    this.direction = 0;
    this.play(this.collideAudio);
    this.look(pic('eyes-shut'));
    this.refused();
    this.stoneNode.run(together(rotateBy(0.5, this.knock.turn), moveBy(0.5, vec(this.knock.slide, 0))));
    this.carNode.run(
      moveBy(this.bounce, vec(-15, 0), ease.elasticIn),
      wait(1),
      call(() => this.showWrong(this.wrongNode, () => this.tryAgain())),
    );
  }

  protected override tryAgain(): void {
    this.busy = false;
    this.toStart();
  }

  protected toStart(): void {
    this.started = false;
    this.direction = 1;
    this.carBtnNode.active = true;
    this.carNode.scaleX = 1;
    this.carNode.x = this.startNode.x;
    this.turnWheels(0);
    this.stoneNode.position = this.stonePosNode.position;
    this.stoneNode.angle = 0;
    this.look();
  }

  /** The stone sees the car come, and shuts its eyes when it is hit. */
  protected look(eyes = this.calm): void {
    const face = this.stoneNode.find('eyes');
    if (face) face.pic = eyes;
  }

  /** A full turn a second, until they are stopped with 0. */
  protected turnWheels(direction: number): void {
    for (const wheel of this.wheelNode) {
      wheel.stopAll();
      if (direction) wheel.run(forever(rotateBy(1, 360 * direction)));
    }
  }
}
