/** One student in the list: there, waiting, or still to be won; a tap tells how, or unlocks the student for a video. */
import { Component, director, label, node, part, type TouchEvent } from '../../../engine/index.ts';
import { flyingStudents, type Student } from '../../common/growthStudents.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { ASKER, onShellVideo } from '../../util/shellVideo.ts';
import { kwibo_vut_figure } from '../base/kwibo_vut_figure.ts';
import { brokenOff, hatching, hintOf, lookOf, press, watchFor } from '../base/students.ts';

export const CellState = {
  GOT: 1,
  /** Waits to be recruited. */
  WAITS: 2,
  /** Earned by clearing a level. */
  LEVEL: 3,
  /** Comes for a video. */
  VIDEO: 4,
  /** Inside an egg that has not been found. */
  HIDDEN: 5,
  /** Inside an egg that hatches when recordings are shared. */
  SHARES: 6,
} as const;
type CellState = (typeof CellState)[keyof typeof CellState];

export class kwibo_vut_growthLineStudentItem extends Component {
  m_imgIcon = part(kwibo_vut_figure);
  /** Lies over the shadow of who is not there yet. */
  mist = node();
  m_lbName = label();
  m_lbLevel = label();
  /** Chooses who sits in the classroom. */
  m_btnSelect = node();
  m_imgSelect = node();
  m_btnVideo = node();
  m_lbVideo = label();
  m_btnShareScreen = node();
  m_lbShareScreen = label();
  m_studentId = -1;
  private state: CellState = CellState.GOT;

  override onLoad(): void {
    onShellVideo(this, ASKER.card, earned => (earned ? this.afterVideo() : brokenOff()));
  }

  private get growth() {
    return kwibo_vut_Common.growthLineCommon;
  }

  private get egg() {
    return this.growth.getEasterEggInfoByStudentInfo(this.m_studentId);
  }

  // ---- what the player sees

  setItemInfo(student: Student): void {
    this.m_studentId = student.studentId;
    const { egg } = this;
    this.state = this.stateOf(student);
    const { state } = this;
    this.m_lbName.text = student.name;
    this.m_imgIcon.show(lookOf(student), state !== CellState.GOT);
    this.mist.active = state !== CellState.GOT;
    this.m_lbLevel.text = this.statusOf(student);
    this.m_btnSelect.active = state === CellState.GOT;
    this.m_btnVideo.active = state === CellState.VIDEO;
    this.m_btnShareScreen.active = state === CellState.SHARES;
    this.m_lbVideo.text = egg ? hatching(egg).text : '免费获得';
    if (egg) this.m_lbShareScreen.text = hatching(egg).text;
    this.setSelectState();
  }

  updateInfo(): void {
    const student = this.growth.getStudentInfoByStudentId(this.m_studentId);
    if (student) this.setItemInfo(student);
  }

  private stateOf({ studentId, kindName, free }: Student): CellState {
    const { egg } = this;
    if (this.growth.checkInStudentGetArrByStudentId(studentId)) return CellState.GOT;
    if (this.growth.checkInStudentWaitingForGetArrByStudentId(studentId)) return CellState.WAITS;
    if (kindName === '欢度国庆') return free ? CellState.LEVEL : CellState.VIDEO;
    if (!egg) return CellState.LEVEL;
    if (this.growth.checkGetEasterEggById(egg.id) === 0) return CellState.HIDDEN;
    return hatching(egg).by === 'video' ? CellState.VIDEO : CellState.SHARES;
  }

  private statusOf({ kindName, lv }: Student): string {
    switch (this.state) {
      case CellState.GOT:
        return '已获得';
      case CellState.WAITS:
        return '待招募';
      case CellState.LEVEL:
        return kindName === '欢度国庆' ? '国庆模式获得' : `完成第${lv}关`;
      case CellState.HIDDEN:
        return '彩蛋解锁';
      default:
        return '';
    }
  }

  private get isSeated(): boolean {
    return this.growth.checkInSeatByStudentId(this.m_studentId);
  }

  private setSelectState(): void {
    this.m_imgSelect.active = this.isSeated;
  }

  // ---- who sits in the classroom

  btnClick_select(event: TouchEvent): void {
    press(event);
    const refusal = this.isSeated ? this.leaveSeat() : this.takeSeat();
    if (refusal) {
      kwibo_vut_Common.sceneMgr.showTipsUI(refusal);
      return;
    }
    this.setSelectState();
    this.tellClassroom();
  }

  private leaveSeat(): string | undefined {
    const id = this.m_studentId;
    if (flyingStudents.includes(id)) this.growth.removeFlySeatByStudentId(id);
    else if (this.growth.getSeatStudentCount() <= 1) return '至少显示1位';
    else this.growth.removeSeatByStudentId(id);
    return undefined;
  }

  private takeSeat(): string | undefined {
    const id = this.m_studentId;
    const sits = flyingStudents.includes(id)
      ? this.growth.addFlySeatByStudentId(id)
      : this.growth.addSeatByStudentId(id);
    return sits ? undefined : '没有空闲位置';
  }

  private tellClassroom(): void {
    director.events.emit('kwibo_vut_onGrowthLineStudentNodeUpdateList', this.m_studentId);
  }

  // ---- how to win the student

  btnClick_video(event: TouchEvent): void {
    press(event);
    watchFor(() => this.afterVideo());
  }

  btnClick_bg(event: TouchEvent): void {
    const { egg, state, m_studentId } = this;
    if (state === CellState.VIDEO) {
      this.btnClick_video(event);
      return;
    }
    press(event);
    if (state === CellState.HIDDEN) director.events.emit('kwibo_vut_onShowEasterEggHintNode', hintOf(egg!));
    else director.events.emit('kwibo_vut_onGrowthLineStudentItemShow', m_studentId, state, egg?.id ?? '');
  }

  /** An egg may want more than one video. */
  private afterVideo(): void {
    console.log('## 招贤纳士-看完视频');
    const { egg, m_studentId } = this;
    const comes = !egg || this.growth.addEasterEggGetUnlockCount(egg.id);
    if (!egg) this.growth.addVideoStudent(m_studentId);
    if (comes) director.events.emit('kwibo_vut_showStudentGetNode', m_studentId, false);
    this.updateInfo();
    if (comes) this.tellClassroom();
  }
}
