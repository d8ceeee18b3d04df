/**
 * Four shapes at sea: a boat with a slanted bow, two who travel in it, and a shark's fin. The two travellers look as if
 * they made a rectangle, but one only wears a box. The fin makes the boat a rectangle, and shows who wore it.
 */
import { ease, moveTo, node, parts, type Vec, vec } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { isTap, onLift } from './kit/gestures.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { pulses } from './kit/motions.ts';
import { meet } from './kit/places.ts';

/** Where the fin fits, seen from the middle of the boat, and how near is near enough. */
const FIT = vec(77, 0);
const NEAR = 60;
/** From here on it is a near miss. */
const NEARLY = 150;
/** Two who stand side by side are not further apart than this, and hardly one above the other. */
const BESIDE = vec(165, 50);
/** How far the fin comes out of the water. */
const RISE = vec(0, 140);

export class kwibo_vut_level14 extends Level {
  /** Boat, box, circle, fin. */
  btnNode = parts(kwibo_vut_TouchDragger, 4);
  /** Outline of the finished rectangle. */
  squareNode = node();
  /** The box that the circle wears, and what the two travellers say before and after it is gone. */
  cartonNode = node();
  alarmNode = node();
  sharkNode = node();
  /** Who travels in the boat, and where each sits, seen from its middle. */
  private readonly seats = new Map<kwibo_vut_TouchDragger, Vec>();

  /** How far the fin is from where it fits. */
  private get gap(): number {
    const [boat, , , fin] = this.btnNode;
    return fin.node.position.distance(boat.node.position.plus(FIT));
  }

  override onLoad(): void {
    const [boat, box, circle, fin] = this.btnNode;
    const afloat = boat.node.position;
    this.goal(
      () => !this.btnNode.some(shape => shape.getMoveState()) && this.gap <= NEAR,
      () => this.launch(afloat),
    );
    onLift(fin.node, () => {
      if (this.gap <= NEAR) return;
      // Now everybody sees who wore it, and nobody cries shark any more.
      this.alarmNode.active = false;
      this.sharkNode.active = false;
      if (this.gap <= NEARLY) this.refused(undefined, '= nearly');
      else this.react({ target: fin.node });
    });
    onLift(boat.node, () => {
      if (!this.solved && this.gap > NEAR && this.gap <= NEARLY) this.refused(undefined, '= nearly');
    });
    for (const guest of [box, circle]) {
      this.board(guest);
      onLift(guest.node, touch => {
        // One that still shakes from the last tap keeps its seat.
        if (!isTap(touch) || !guest.node.isMoving) this.board(guest);
        if (!this.solved && this.cartonNode.active && this.areBeside(box, circle)) this.unpack();
        else this.react({ target: guest.node });
      });
    }
  }

  private areBeside(one: kwibo_vut_TouchDragger, other: kwibo_vut_TouchDragger): boolean {
    const { x, y } = one.node.position.minus(other.node.position);
    return Math.abs(x) <= BESIDE.x && Math.abs(y) <= BESIDE.y;
  }

  /** The box falls apart, the circle is round again, and the fin comes up to have a look. */
  private unpack(): void {
    const fin = this.btnNode[3];
    const home = fin.node.position;
    this.cartonNode.active = false;
    this.alarmNode.active = false;
    this.play('kwibo_vut_pop');
    this.refused(undefined, '= squares');
    this.scheduleOnce(() => {
      if (this.solved || fin.getMoveState() || fin.node.position.distance(home) > 1) return;
      this.sharkNode.active = true;
      fin.node.run(moveTo(0.4, home.plus(RISE), ease.out));
    }, 2);
  }

  /** Whoever is let go on the boat travels in it; who is put elsewhere stays there. */
  private board(guest: kwibo_vut_TouchDragger): void {
    const boat = this.btnNode[0].node;
    if (meet(guest.node, boat)) this.seats.set(guest, guest.node.position.minus(boat.position));
    else this.seats.delete(guest);
  }

  /** Who sits in the boat goes where it goes. */
  override update(dt: number): void {
    super.update(dt);
    for (const [guest, seat] of this.seats)
      if (!guest.getMoveState() && !guest.node.isMoving) guest.node.position = this.btnNode[0].node.position.plus(seat);
  }

  /** The two pieces join, and lie in the water again. */
  private launch(afloat: Vec): void {
    const { squareNode: square } = this;
    const [boat, , , fin] = this.btnNode;
    for (const shape of this.btnNode) shape.stopMove();
    square.position = boat.node.position;
    square.active = true;
    square.run(pulses(2, 0.15, 1.08));
    for (const part of [boat.node, square]) part.run(moveTo(0.25, afloat, ease.out));
    fin.node.run(moveTo(0.25, afloat.plus(FIT), ease.out));
  }
}
