/** The charger is in a painted socket. Pull it down and out, then push it up again: into the socket shaped like a pig. */
import {
  call,
  moveBy,
  moveTo,
  node,
  rotateBy,
  type TouchEvent,
  together,
  type Vec,
  vec,
  wait,
} from '../../engine/index.ts';
import { ClickScene } from './frame/ClickEvent.ts';
import { on } from './kit/motions.ts';

/** How far the plug must be pulled out in one go, and pushed in, in units. */
const OUT = 110;
const IN = 50;
/** A finger that has gone so far to the right heads for the pig. */
const ASIDE = 60;

const isForPig = ({ location, startLocation }: TouchEvent): boolean => location.x - startLocation.x > ASIDE;

export class kwibo_vut_level357 extends ClickScene {
  /** Idle: the painted socket, which only answers to taps. */
  jack1 = node();
  /** The pig's nose. */
  jack2 = node();
  /** The plug; its prongs, and the part of it that bends. */
  plugRoot = node();
  head = node();
  tail = node();
  /** Runs from the plug to the phone. */
  cableNode = node();
  phoneNode = node();
  pig = node();
  /** The plug is out of the painted socket. */
  private isLeaveJack1 = false;
  /** It follows the finger. */
  private isClicked = false;
  /** Way of the plug since it was taken, up is positive. */
  private moveDistence = 0;
  private tailHome!: Vec;

  override onLoad(): void {
    super.onLoad();
    this.tailHome = this.tail.position;
    this.draggable(this.plugRoot, (_tapped, event) => this.answer(event), {
      way: (to, from) => (this.isClicked ? vec(from.x, to.y) : from),
      taken: () => {
        this.isClicked = true;
        this.moveDistence = 0;
      },
      moved: event => this.isClicked && this.pull(event),
    });
  }

  override update(dt: number): void {
    super.update(dt);
    const { cableNode: cable, tail, phoneNode: phone } = this;
    const from = this.node.pointFromWorld(tail.pointToWorld(vec(0, -tail.height / 2)));
    const way = phone.position.plus(0, phone.height * phone.scale * 0.45).minus(from);
    cable.position = from;
    cable.height = way.length;
    cable.angle = (Math.atan2(-way.x, -way.y) * 180) / Math.PI;
  }

  /** Let go too early, it hears how to go on. */
  private answer(event: TouchEvent): void {
    if (this.isLeaveJack1) this.react({ target: this.phoneNode });
    else this.react({ target: isForPig(event) ? this.pig : this.plugRoot });
  }

  private pull(event: TouchEvent): void {
    this.moveDistence += event.delta.y;
    if (this.moveDistence > IN) {
      if (this.isLeaveJack1) this.plugIn();
      else this.bend(isForPig(event));
    } else if (!this.isLeaveJack1 && this.moveDistence <= -OUT) {
      this.isLeaveJack1 = true;
      this.moveDistence = 0;
    }
  }

  private plugIn(): void {
    this.head.active = false;
    this.solve(on(this.plugRoot, moveTo(0.2, this.jack2.position)), wait(0.5));
  }

  /** Deeper into the wall it does not go. */
  private bend(meantPig: boolean): void {
    const { tail, plugRoot } = this;
    this.busy = true;
    this.isClicked = false;
    this.node.run(
      together(on(tail, together(moveBy(0.3, vec(0, -30)), rotateBy(0.3, -15))), on(plugRoot, moveBy(0.3, vec(0, 30)))),
      call(() => {
        // The right place, but the wrong way there.
        if (meantPig) {
          this.refused(this.pig);
          this.answered.add(tail);
        }
        this.refuse({ target: tail, location: tail.pointToWorld(vec(0, tail.height / 2)) });
      }),
      wait(0.5),
      call(() => {
        plugRoot.position = this.homes.get(plugRoot)!;
        tail.position = this.tailHome;
        tail.angle = 0;
        this.busy = false;
      }),
    );
  }
}
