/**
 * "Congratulations": a student has been won. After a level it leads on to the level-cleared panel, or home to recruit
 * the student; in the classroom the student takes a seat when it closes.
 */
import { director, node, part, type TouchEvent, vec } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import { pulse } from '../../anime/wib_rek_AnimeLib.ts';
import { figureOf, type Student } from '../../common/growthStudents.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { kwibo_vut_Common, leadTo } from '../../kwibo_vut_Common.ts';
import { withKey } from '../base/EarnedPanel.ts';
import { kwibo_vut_figure } from '../base/kwibo_vut_figure.ts';
import { SecondLook } from '../base/SecondLook.ts';
import { isOn } from '../base/shown.ts';
import { press } from '../base/students.ts';

/** Heights at which things stand after a level, and on the home scene, where less is said and the student is larger. */
const PLACES = {
  game: { size: 1, info: 0, names: 224, button: -400, look: -532, icon: vec(249, -540) },
  home: { size: 1.25, info: 35, names: 291, button: -304, look: -460, icon: vec(249, -468) },
};
/** Seconds until the close button shows, with the tag "delayclose" and without. */
const CLOSE_AFTER = { delayed: 3, usual: 0.01 };
const HOLIDAY_MODE = 5;

export class kwibo_vut_growthLineStudentGetShow extends withKey(SecondLook) {
  m_infoNode = node();
  nameRoot = node();
  m_lbGame1 = node();
  m_lbGame2 = node();
  m_btnOK = node();
  m_btnHome = node();
  /** Offers the level's second student, who only comes for a video. */
  m_btnGetRole = node();
  getRloeSp = part(kwibo_vut_figure);

  /** The classroom asked for the panel; the student goes to a seat when it closes. */
  m_closeShowGetAnimationFlag = false;
  /** A level has just been solved. */
  private isReward = false;
  /** The player took the tick away. */
  private cancelByUser = false;

  protected override get closeAfter(): number {
    return isOn('delayclose') ? CLOSE_AFTER.delayed : CLOSE_AFTER.usual;
  }

  override onLoad(): void {
    super.onLoad();
    for (const button of [this.m_btnOK, this.m_btnHome]) pulse(button, 1.2, 0.5);
  }

  initData(studentId: number, isReward = false): void {
    const { growthLineCommon: growth } = kwibo_vut_Common;
    const student = growth.getStudentInfoByStudentId(studentId);
    this.isReward = isReward;
    this.student = undefined;
    if (student) this.present(student);
    this.arrange();
    if (isReward) {
      this.report('panelShow', '进入');
      kwibo_vut_Common.saveLevelInfo();
    }
    this.offerSecondStudent();
    const offersLook = this.offerSecondLook(PLACES[isReward ? 'game' : 'home'].icon);
    this.offerShare(isReward && !offersLook && !this.m_btnGetRole.active);
    const offersKey = isReward && isOn('videoSelect') && student?.free !== false;
    this.offerVideo(offersKey);
    this.select(offersKey);
  }

  private arrange(): void {
    const { isReward } = this;
    const place = PLACES[isReward ? 'game' : 'home'];
    this.m_infoNode.y = place.info;
    this.nameRoot.y = place.names;
    this.m_imgStudent.node.scale = place.size;
    this.m_btnOK.y = place.button;
    this.m_btnHome.y = place.button;
    this.m_btnBeautiful.y = place.look;
    this.m_btnOK.active = !isReward;
    for (const node of [this.m_btnHome, this.m_lbGame1, this.m_lbGame2]) node.active = isReward;
  }

  private report(st2: string, st3: string): void {
    kwibo_vut_Common.sendUmEvent({ st1: 'studentGetShow', st2, st3 });
  }

  // ---- the way on

  btnClick_close(): void {
    this.closeSelf();
    if (this.isReward) kwibo_vut_Common.gameScene?.showSuccessUI();
  }

  private closeSelf(): void {
    this.putAway();
    if (this.m_closeShowGetAnimationFlag) director.events.emit('kwibo_vut_onGrowthLineStudentNodeShowGetAnimation');
  }

  override btnClick_select(): void {
    super.btnClick_select();
    this.cancelByUser = !this.selected;
  }

  btnClick_home(event: TouchEvent): void {
    press(event, 2);
    if (this.cancelByUser) this.report('btnClick', '无勾选确定');
    if (this.selected) this.report('btnClick', '有勾选确定');
    this.leave(() => leadTo('home'));
  }

  protected override changeLook(student: Student): void {
    super.changeLook(student);
    this.offerShare(this.isReward);
  }

  // ---- the second student of the level

  private get secondStudent(): Student | undefined {
    return kwibo_vut_Common.growthLineCommon.getNationalDayVideoStudentInfoByLevel(fw.cls.lvIndex.currentLevel);
  }

  private offerSecondStudent(): void {
    const { secondStudent: student, isReward } = this;
    const isHere = isReward && fw.cls.lvIndex.currentGameIndex === HOLIDAY_MODE;
    const offers =
      isHere && student && !kwibo_vut_Common.growthLineCommon.checkInStudentGetArrByStudentId(student.studentId);
    this.m_btnGetRole.active = !!offers;
    if (offers) this.getRloeSp.figure = figureOf(student.img);
  }

  btnGetRole(): void {
    this.playBtnSound();
    const { secondStudent: student } = this;
    kwibo_vut_Common.QQPlayLookVideo(cst.VideoADType.NORMAL, earned => {
      if (!earned || !student) return;
      kwibo_vut_Common.growthLineCommon.addVideoStudent(student.studentId);
      // Whoever closed the panel before the film came may be in the next level by now.
      if (!this.node.isActiveInTree) return;
      this.closeSelf();
      this.report('btnClick', `观看视频获得-第${fw.cls.lvIndex.currentLevel}关-${student.name}`);
      kwibo_vut_Common.gameScene?.showStudentLevel2(true);
    });
  }
}
