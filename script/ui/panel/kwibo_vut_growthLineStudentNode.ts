/**
 * The classroom on the home scene. Whoever has been recruited sits here and now and then does what they are known for;
 * on the first seat stands the shadow of the one who comes next, with a button when they can be recruited.
 */
import {
  Component,
  call,
  director,
  forever,
  hide,
  jumpBy,
  jumpTo,
  moveBy,
  moveTo,
  type Node,
  node,
  nodes,
  part,
  pick,
  place,
  repeat,
  type TouchEvent,
  type Vec,
  vec,
  wait,
} from '../../../engine/index.ts';
import { actUp } from '../../anime/habits.ts';
import type { Recruit, Seat } from '../../common/kwibo_vut_growthLineCommon.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { kwibo_vut_figure } from '../base/kwibo_vut_figure.ts';
import { panel } from '../base/panels.ts';
import { ScenePanels } from '../base/ScenePanels.ts';
import { lookOf, press } from '../base/students.ts';

/** Seconds between two students who do something, and those around the jumps for joy. */
const HABITS = 2.5;
const JOY = { first: 10, every: 12, rest: 2 };
/** How high a student jumps for joy, in units, and seconds up or down. */
const LEAP = { height: 42, seconds: 0.12 };
/** Heights of the hand over the recruit button. */
const ARROW = { top: 275, bottom: 247, seconds: 0.8 };
/** How a recruit hops to the new seat: units high, units a second along the row, and the way of one hop. */
const HOP = { height: 50, speed: 300, way: 50 / 0.6 };
/** From this seat on a recruit first goes along the row, then to the seat. */
const FAR = 7;

export class kwibo_vut_growthLineStudentNode extends Component {
  /** The seats. The first one is kept for the student who comes next. */
  m_studentList = nodes(11);
  btnGet = node();
  imgJiantou = node();
  /** The one who comes next steps out of it. */
  mist = node();
  /** Carry a recruit to the seat, and whoever had it before out of the room. */
  m_imgCurWaitGetStudent = part(kwibo_vut_figure);
  m_imgToWaitGetStudent = part(kwibo_vut_figure);
  /** Those who fly. */
  m_imgNeZhaFly = node();
  m_imgAoBingFly = node();
  /** Of the home scene; holds the panels. */
  classOnePanelRoot = node();
  m_studentListNode = panel('kwibo_vut_growthLineStudentList');
  m_studentItemShowNode = panel('kwibo_vut_growthLineStudentItemShow');
  private readonly panels = new ScenePanels();
  /** Recruited, and presented to the player before taking the seat. */
  private recruit?: Recruit & { studentId: number };

  override onLoad(): void {
    this.initData();
    const arrow = this.imgJiantou;
    const up = moveTo(ARROW.seconds, vec(arrow.x, ARROW.top));
    arrow.run(forever(up, place(vec(arrow.x, ARROW.bottom))));
    const events = {
      kwibo_vut_onGrowthLineStudentNodeUpdateList: this.onUpdateList,
      kwibo_vut_onGrowthLineStudentItemShow: this.onGrowthLineStudentItemShow,
      kwibo_vut_onGrowthLineStudentNodeShowGetAnimation: this.onShowGetAnimation,
    };
    for (const [event, handler] of Object.entries(events)) director.events.on(event, handler, this);
    this.schedule(() => this.oneOf([...this.seated, ...this.flying], actUp), HABITS);
    this.scheduleOnce(() => this.studentJump(), JOY.first);
  }

  private get growth() {
    return kwibo_vut_Common.growthLineCommon;
  }

  /** The student who waits longest, or else the one who is earned next; they stand on the first seat. */
  private get next(): { id: number; waits: boolean } {
    const [waiting] = this.growth.growthLineStudentWaitingForGetArr;
    return { id: waiting?.studentId ?? this.growth.getNextGetStudentId(), waits: !!waiting };
  }

  // ---- what the player sees

  initData(): void {
    this.setStudentList();
  }

  private onUpdateList(): void {
    console.log(JSON.stringify(this.growth.growthLineStudentSeatList));
    this.setStudentList();
  }

  private setStudentList(): void {
    const flying = this.growth.growthLineStudentFlySeatList.map(s => s.studentId);
    this.m_imgNeZhaFly.active = flying.includes(201);
    this.m_imgAoBingFly.active = flying.includes(202);
    const { next } = this;
    this.growth.growthLineStudentSeatList.forEach(({ studentId }, index) => {
      const isShadow = !studentId && index === 0;
      const student = this.growth.getStudentInfoByStudentId(isShadow ? next.id : studentId);
      this.pictureOn(index).show(student ? lookOf(student) : '', isShadow);
    });
    this.mist.active = !this.growth.growthLineStudentSeatList[0].studentId && next.id > 0;
    this.btnGet.active = next.waits;
    // A new house comes first: one thing calls at a time.
    this.imgJiantou.active = next.waits && !this.growth.growthLineRoomWaitingForGetArr.length;
  }

  private pictureOn(seat: number): kwibo_vut_figure {
    return this.m_studentList[seat].getAll(kwibo_vut_figure)[0];
  }

  private get seated(): Node[] {
    const seats = this.growth.growthLineStudentSeatList;
    return seats.flatMap(({ studentId }, index) => (studentId ? [this.pictureOn(index).node] : []));
  }

  private get flying(): Node[] {
    return [this.m_imgNeZhaFly, this.m_imgAoBingFly].filter(student => student.active);
  }

  private oneOf(students: Node[], does: (student: Node) => void): void {
    if (students.length) does(pick(students));
  }

  studentJump(): void {
    const up = vec(0, LEAP.height);
    const leap = repeat(3, moveBy(LEAP.seconds, up), moveBy(LEAP.seconds, up.times(-1)));
    this.schedule(() => this.oneOf(this.seated, student => void student.run(wait(JOY.rest), leap)), JOY.every);
  }

  // ---- a recruit comes

  btnClick_get(event: TouchEvent): void {
    press(event);
    // Until the student has been presented, the button only asks for that again.
    if (!this.recruit && this.next.waits) {
      const studentId = this.next.id;
      this.recruit = { studentId, ...this.growth.deleteStudentWaitingByStudentId(studentId) };
    }
    if (this.recruit) director.events.emit('kwibo_vut_showStudentGetNode', this.recruit.studentId, true);
  }

  /** The student has been presented, and hops to the seat. */
  private onShowGetAnimation(): void {
    const { recruit, m_imgCurWaitGetStudent: comer } = this;
    this.recruit = undefined;
    if (!recruit) {
      console.log('## onShowGetAnimation error');
      return;
    }
    this.setStudentList();
    for (const { node } of this.m_studentList.map((_, i) => this.pictureOn(i))) node.opacity = 255;
    // Who flies is in the air by now.
    if (recruit.toSeatIndex < 0) return;
    const seat = this.pictureOn(recruit.toSeatIndex).node;
    const to = comer.node.parent!.placeOf(seat);
    if (recruit.replace) this.sendOff(recruit.replaceStudentId, to);
    this.putOn(comer, recruit.studentId, comer.node.parent!.placeOf(this.pictureOn(0).node));
    seat.opacity = 0;
    const sitDown = call(() => {
      seat.opacity = 255;
      comer.node.active = false;
    });
    comer.node.run(...this.wayTo(to, comer.node.position, recruit.toSeatIndex), sitDown);
  }

  private wayTo(to: Vec, from: Vec, seat: number) {
    if (seat < FAR) return [jumpTo(1, to, HOP.height, 4)];
    const along = Math.abs(to.x - from.x);
    return [jumpBy(along / HOP.speed, vec(to.x - from.x), HOP.height, along / HOP.way), jumpTo(0.2, to, HOP.height)];
  }

  private sendOff(studentId: number, from: Vec): void {
    const leaver = this.m_imgToWaitGetStudent;
    this.putOn(leaver, studentId, from);
    const edge = leaver.node.parent!.pointFromWorld(vec(-leaver.node.width)).x;
    leaver.node.run(jumpTo(1, vec(edge, from.y), HOP.height, 4), hide());
  }

  private putOn(picture: kwibo_vut_figure, studentId: number, at: Vec): void {
    const student = this.growth.getStudentInfoByStudentId(studentId);
    // Not even for a moment whoever came before.
    picture.figure = '';
    if (student) picture.figure = lookOf(student);
    picture.node.stopAll();
    picture.node.position = at;
    picture.node.active = true;
  }

  // ---- panels

  btnClick_studentList(event: TouchEvent, seatId: string): void {
    press(event);
    const seat = this.growth.getSeatBySeatId(Number(seatId));
    const { next } = this;
    const isNextHere = seat?.seatId === 1 && (next.waits || !seat.studentId);
    this.showList(seat, isNextHere ? next.id : undefined);
  }

  /** The text names the student, who may have taken either of the flying seats. */
  btnClick_flySeat(event: TouchEvent, studentId: string): void {
    press(event);
    console.log('##  btnClick_flySeat');
    this.showList(this.growth.growthLineStudentFlySeatList.find(s => s.studentId === Number(studentId)));
  }

  private showList(seat?: Seat, studentId?: number): void {
    this.panels.open(this.m_studentListNode, this.classOnePanelRoot, {
      opened: list => list.initData(seat, studentId),
    });
  }

  private onGrowthLineStudentItemShow(studentId: number, state: number, eggId: string): void {
    const student = this.growth.getStudentInfoByStudentId(studentId);
    this.panels.open(this.m_studentItemShowNode, this.classOnePanelRoot, {
      opened: detail => student && detail.initData(student, state, eggId),
    });
  }
}
