/**
 * Drawing with a finger. Points that lie under the picture say where ink belongs and where it does not; the pen draws,
 * and judges by them what was drawn.
 */
import {
  Component,
  call,
  fadeOut,
  moveTo,
  type Node,
  node,
  Paint,
  type Run,
  type TouchEvent,
  type Vec,
  vec,
} from '../../../engine/index.ts';
import { onLift } from './gestures.ts';

/** What ink is worth on a point. */
export enum ponitType {
  错误 = 0,
  正确 = 1,
  必要 = 2,
}

/** Marks a place of the picture, as large as its node. */
export class MyPoint extends Component {
  pointTag = ponitType.错误;
}

/** Breadth of a line, and length of the pieces of which it is made, in units. */
const BREADTH = 18;
const PIECE = 8;

const towards = (a: Vec, b: Vec, share = 0.5): Vec => a.plus(b.minus(a).times(share));

/** The way from one place to another, pulled aside by a corner between them. */
function bend(from: Vec, corner: Vec, to: Vec): Vec[] {
  const pieces = Math.ceil((from.distance(corner) + corner.distance(to)) / PIECE) || 1;
  return Array.from({ length: pieces + 1 }, (_, i) =>
    towards(towards(from, corner, i / pieces), towards(corner, to, i / pieces), i / pieces),
  );
}

/** Puts the tip of a pencil, its lower left corner, to a place. */
function lead(pencil: Node, place: Vec): void {
  pencil.position = place.plus(pencil.width * 0.47, pencil.height * 0.47);
}

/** Share of the ink that must lie where it belongs, and that may lie on something wrong. */
const AIMED = 0.5;
const SLIPPED = 0.25;
/** Seconds without a finger after which an unfinished drawing is judged. */
const PATIENCE = 1.5;
/** Up to this length, in pieces, it was only a tap. */
const DOT = 8;

export class MyPen extends Component {
  icon_qianbi = node();
  ink = '#ef4b3f';
  /** Hears of each finished drawing: whether it counts, and if not, on which point it failed. */
  judged!: (counts: boolean, point?: Node) => void;
  private paint!: Paint;
  private points: MyPoint[] = [];
  private home = vec();
  private finger?: number;
  /** Where the line ends, and where the finger is, which is a little further. */
  private tail = vec();
  private corner = vec();
  /** The drawing, one place for each piece of a line. */
  private drawn: Vec[] = [];
  private fading?: Run;
  private accepted = false;

  override onLoad(): void {
    const { node } = this;
    this.paint = node.addComponent(Paint);
    this.points = node.parent!.getAll(MyPoint);
    this.home = this.icon_qianbi.position;
    node.on('touch-start', e => this.press(e));
    node.on('touch-move', e => e.id === this.finger && this.follow(e.location));
    onLift(node, e => this.lift(e));
  }

  private press({ id, location }: TouchEvent): void {
    if (this.accepted || this.finger !== undefined) return;
    this.finger = id;
    this.unschedule(this.giveUp);
    if (this.fading) this.clean();
    this.icon_qianbi.headingFor = undefined;
    this.tail = this.corner = this.node.pointFromWorld(location);
    this.line([this.tail]);
  }

  private follow(location: Vec): void {
    const { tail, corner } = this;
    this.corner = this.node.pointFromWorld(location);
    this.tail = towards(corner, this.corner);
    this.line(bend(tail, corner, this.tail));
  }

  private line(points: Vec[]): void {
    this.paint.draw({ points, width: BREADTH, color: this.ink });
    for (const place of points.map(p => p.plus(this.node.position)))
      if (!this.drawn.length || place.distance(this.drawn.at(-1)!) > PIECE / 2) this.drawn.push(place);
    lead(this.icon_qianbi, this.corner.plus(this.node.position));
  }

  private lift({ id }: TouchEvent): void {
    if (id !== this.finger) return;
    this.finger = undefined;
    this.line(bend(this.tail, this.corner, this.corner));
    this.icon_qianbi.run(moveTo(0.3, this.home));
    const wrong = this.wrongPoint;
    if (wrong) this.judge(false, wrong);
    else if (this.missingPoint || !this.isAimed) this.scheduleOnce(this.giveUp, PATIENCE);
    else this.judge(true);
  }

  private readonly giveUp = (): void => {
    if (this.drawn.length > DOT) this.judge(false, this.missingPoint);
    else this.wipe();
  };

  private judge(counts: boolean, point?: MyPoint): void {
    this.accepted = counts;
    if (counts) this.icon_qianbi.run(fadeOut(0.3));
    this.wipe();
    this.judged(counts, point?.node);
  }

  // ---- what the drawing is worth

  private pointAt(place: Vec, ...tags: ponitType[]): MyPoint | undefined {
    return this.points.find(({ node, pointTag }) => tags.includes(pointTag) && node.sizeBox().contains(place));
  }

  private belongs(place: Vec): boolean {
    return !!this.pointAt(place, ponitType.正确, ponitType.必要);
  }

  private get isAimed(): boolean {
    return this.drawn.filter(place => this.belongs(place)).length > this.drawn.length * AIMED;
  }

  /** The wrong thing that was drawn on, unless a line has only slipped there. */
  private get wrongPoint(): MyPoint | undefined {
    const wrong = this.drawn.filter(place => !this.belongs(place) && this.pointAt(place, ponitType.错误));
    return wrong.length > this.drawn.length * SLIPPED ? this.pointAt(wrong.at(-1)!, ponitType.错误) : undefined;
  }

  /** A place that must be drawn over, or between two lines, and is neither. */
  private get missingPoint(): MyPoint | undefined {
    return this.points.find(({ node, pointTag }) => {
      const { left, right, bottom, top } = node.sizeBox();
      const level = this.drawn.filter(({ y }) => y >= bottom && y <= top);
      return pointTag === ponitType.必要 && !(level.some(({ x }) => x >= left) && level.some(({ x }) => x <= right));
    });
  }

  // ---- the next drawing begins on a clean page

  private wipe(): void {
    this.drawn = [];
    this.fading = this.node.run(
      fadeOut(0.4),
      call(() => this.clean()),
    );
  }

  private clean(): void {
    this.fading?.stop();
    this.fading = undefined;
    this.paint.clear();
    this.node.opacity = 255;
  }
}

/** Pieces of the line that an answer draws in a second, and seconds for which it stands when it is finished. */
const HASTE = 40;
const STANDS = 1.2;

/** Shows in an answer how it is drawn, again and again. */
export class MyTip extends Component {
  icon_qianbi = node();
  ink = '#ef4b3f';
  /** Where the line goes; it cuts the corners. */
  corners: [number, number][] = [];
  private paint!: Paint;
  private way: Vec[] = [];
  private gone = 0;

  override onLoad(): void {
    this.paint = this.node.addComponent(Paint);
    const corners = this.corners.map(([x, y]) => vec(x, y));
    this.way = corners.slice(1, -1).flatMap((corner, i) => {
      const from = i ? towards(corners[i], corner) : corners[0];
      const to = i < corners.length - 3 ? towards(corner, corners[i + 2]) : corners[i + 2];
      return bend(from, corner, to);
    });
  }

  override update(dt: number): void {
    const { way } = this;
    const from = Math.floor(this.gone);
    this.gone += dt * HASTE;
    const points = way.slice(from, Math.floor(this.gone) + 1);
    if (points.length) {
      this.paint.draw({ points, width: BREADTH, color: this.ink });
      lead(this.icon_qianbi, points.at(-1)!);
    } else if (this.gone > way.length + STANDS * HASTE) {
      this.gone = 0;
      this.paint.clear();
    }
  }
}
