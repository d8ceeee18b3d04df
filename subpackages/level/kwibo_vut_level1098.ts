/**
 * Days off fall from the sky, one after another, and a sleeper in his bed catches them. Two of the eight wear sunglasses:
 * they are working days, and must fall past him. One mistake, and the holidays begin anew.
 */
import { type Node, node, nodes, vec, view } from '../../engine/index.ts';
import { kwibo_vut_Common } from '../../script/kwibo_vut_Common.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { stamp } from './kit/marks.ts';
import { meet } from './kit/places.ts';
import { framed, sideways } from './kit/ways.ts';

/** The days that must not be caught, by their turn. */
const WORKDAYS = [4, 7];
/** How much of the way to where it drifts a day does in a sixtieth of a second. */
const DRIFT = 0.1;
/** Height at which a day comes out of the clouds; above it, it is so faint that the question can be read. */
const SKY = 380;
const FAINT = 50;
/** Width of the stage, in units; a tablet shows more at both sides, but nothing falls there. */
const STAGE = 750;

export class kwibo_vut_level1098 extends TouchSetup {
  override hold = 1.5;
  override quakes = false;
  /** The bed, then the days in the order in which they fall. */
  bagArray = nodes();
  /** The floor. */
  bottomNode = node();
  /** Units that a day falls in a sixtieth of a second. */
  speedNum = 4;
  /** Where the days lie on the bed, in the order in which they were caught. */
  posList = [vec(68, 30), vec(65, -23), vec(24, -50), vec(-30, -48), vec(-78, -10), vec(-68, 44)];
  /** What catches the next day: the bed, and once something lies on it, what was caught. */
  private nets = new Set<Node>();
  private turn = 0;
  /** The sleeper has caught a working day before, and now knows one when he sees it. */
  private warned = false;
  private caught = 0;
  private falling?: Node;
  /** The x to which it drifts. */
  private drift = 0;

  override onLoad(): void {
    const [bed] = this.bagArray;
    this.nets.add(bed);
    this.setUpTouch(bed, this.right, {
      way: framed(bed, sideways),
      lifted: () => this.play(this.btnAudio),
    });
    this.scheduleOnce(() => this.next(), 1);
  }

  /** The next day falls; after the last one the holidays are saved. */
  private next(): void {
    const day = this.bagArray[++this.turn];
    this.falling = day;
    if (!day) {
      this.win();
      return;
    }
    day.active = true;
    day.position = vec(this.somewhere(day), view.height / 2);
    this.drift = this.somewhere(day);
    if (this.warned && WORKDAYS.includes(this.turn)) this.react({ target: this.bagArray[0] });
  }

  /** Where a day can be: the wider it is, the nearer it keeps to the middle. */
  private somewhere({ width }: Node): number {
    const edge = (Math.min(view.width, STAGE) - width) / 2;
    return kwibo_vut_Common.randomInt(-edge, edge);
  }

  override update(dt: number): void {
    super.update(dt);
    const { falling: day } = this;
    if (!day) return;
    const frames = 60 * dt;
    day.x += (this.drift - day.x) * (1 - (1 - DRIFT) ** frames);
    day.y -= this.speedNum * frames;
    day.opacity = Math.min(255, Math.max(FAINT, 3 * (SKY - day.y)));
    if (Math.abs(this.drift - day.x) < 1) this.drift = this.somewhere(day);
    const works = WORKDAYS.includes(this.turn);
    const core = day.child('core')!;
    const isCaught = [...this.nets].some(net => meet(core, net.child('core')!));
    // A long pause may have taken it past the floor.
    if (!isCaught && core.worldBox().bottom > this.bottomNode.worldBox().top) return;
    this.falling = undefined;
    if (isCaught === works) this.fail(day);
    else if (works) this.drop(day);
    else this.catch(day);
  }

  private catch(day: Node): void {
    day.moveInto(this.bagArray[0]);
    day.position = this.posList[this.caught++];
    day.scale = 0.5;
    // A day takes over from the one before it.
    this.nets.delete(this.bagArray[this.turn - 1]);
    this.nets.add(day);
    this.next();
  }

  private drop(day: Node): void {
    day.active = false;
    this.node.run(this.say(this.bagArray[0], '躲过了！回来接！'));
    this.next();
  }

  /** A day off has hit the floor, or a working day the bed. */
  private fail(day: Node): void {
    this.warned ||= WORKDAYS.includes(this.turn);
    this.refused(day);
    const cross = stamp(this.wrongNode, day, vec(-50));
    this.showWrong(cross, () => {
      cross.destroy();
      this.startAgain();
    });
  }

  private startAgain(): void {
    const [bed, ...days] = this.bagArray;
    for (const day of days) {
      day.moveInto(bed.parent!);
      day.scale = 1;
      day.active = false;
    }
    bed.x = 0;
    this.nets = new Set([bed]);
    this.turn = 0;
    this.caught = 0;
    this.node.run(this.say(bed, '没事，重新放假！'));
    this.scheduleOnce(() => this.next(), 1);
  }
}
