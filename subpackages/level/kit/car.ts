/**
 * A car, a stone on the road and a bus stop behind it. The start button drives the car into the stone; each level has
 * another way past it. The template uses the piece "drive"; the level says when the car `arrives`, and when it
 * `crashes` if that takes more than coming near the stone.
 */
import { call, ease, forever, moveBy, node, nodes, rotateBy, together, vec, wait } from '../../../engine/index.ts';
import { SingleLock } from '../frame/FlagLock.ts';
import { wrongMark } from './marks.ts';

/** Seconds between two steps of the car, and how far each takes it, in units. */
const PACE = 0.05;
const STRIDE = 5;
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
  /** How far the middle of the car is from the middle of the stone when they touch. */
  reach = 200;
  /** How a stone that was hit tips over: degrees, and units to the right. */
  protected knock = { turn: 90, slide: 0 };
  /** Seconds in which the car bounces back. */
  protected bounce = 0.1;
  protected started = false;
  /** 1 forwards, -1 backwards, 0 stopped. */
  protected direction = 1;

  override onLoad(): void {
    this.toStart();
    this.poll(PACE, () => this.step());
  }

  onCarBtn(): void {
    this.started = true;
    this.carBtnNode.active = false;
    this.turnWheels(this.direction);
  }

  protected step(): void {
    if (this.solved) return;
    if (this.arrives()) this.arrive();
    else if (this.busy) return;
    else if (this.crashes()) this.crash();
    else if (this.started) this.roll();
  }

  protected arrives(): boolean {
    return false;
  }

  protected crashes(): boolean {
    return this.carNode.x > this.stoneNode.x - this.reach;
  }

  protected roll(): void {
    this.carNode.x += STRIDE * this.direction;
  }

  protected arrive(): void {
    this.direction = 0;
    this.turnWheels(0);
    this.solve();
  }

  private crash(): void {
    this.busy = true;
    this.direction = 0;
    this.turnWheels(0);
    this.play(this.collideAudio);
    this.stoneNode.run(together(rotateBy(0.5, this.knock.turn), moveBy(0.5, vec(this.knock.slide, 0))));
    this.carNode.run(
      moveBy(this.bounce, vec(-15, 0), ease.elasticIn),
      wait(1),
      call(() => this.refuse()),
    );
  }

  protected override tryAgain(): void {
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
  }

  /** A full turn a second, until they are stopped with 0. */
  protected turnWheels(direction: number): void {
    for (const wheel of this.wheelNode) {
      wheel.stopAll();
      if (direction) wheel.run(forever(rotateBy(1, 360 * direction)));
    }
  }
}
