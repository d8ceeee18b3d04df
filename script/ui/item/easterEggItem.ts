/** One place on the wall of easter eggs. A tap tells where the egg hides, hatches it, or shows who came out. */
import { Component, director, label, node, part, type TouchEvent } from '../../../engine/index.ts';
import { fw } from '../../../packages/fw-rek/FrameWork/fw_rek_framework/fw_rek_Framework.ts';
import type { Egg } from '../../common/growthEggs.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { kwibo_vut_figure } from '../base/kwibo_vut_figure.ts';
import { brokenOff, hatching, hintOf, lookOf, press, watchFor } from '../base/students.ts';
import type { easterEggUINode } from '../panel/easterEggUINode.ts';

const EggState = { HIDDEN: 0, HATCHED: 1, FOUND: 2 } as const;

/** Eggs that nobody had to look for keep their guest a secret until they hatch. */
const isGiven = ({ id }: Egg) => id === '6' || (id === '8' && !fw.hasScreenRecording);
const GIVEN_PICTURE = 2;
/** How far the line of a guest stands above the last one, which is at the same height on all cards. */
const ABOVE = 46;

export class easterEggItem extends Component {
  m_imgRoleIcon = part(kwibo_vut_figure);
  m_imgEggIcon = part(kwibo_vut_figure);
  m_lbName = label();
  /** Behind a guest, or over an egg. */
  m_unlockNode = node();
  m_lockNode = node();
  /** What is written at the foot, or a button there. */
  m_lbInUse = node();
  m_getNode = node();
  m_videoNode = node();
  m_lbVideo = label();
  m_shareScreenNode = node();
  m_lbShareScreen = label();
  private egg!: Egg;
  private wall!: easterEggUINode;

  private get growth() {
    return kwibo_vut_Common.growthLineCommon;
  }

  private get state(): number {
    return this.growth.checkGetEasterEggById(this.egg.id);
  }

  setEasterEggUINode(wall: easterEggUINode): void {
    this.wall = wall;
  }

  setItemInfo(egg: Egg): void {
    this.egg = egg;
    const student = this.growth.getStudentInfoByStudentId(egg.studentId);
    if (!student) return;
    const { state } = this;
    const isGift = state === EggState.FOUND && isGiven(egg);
    const isSecret = state === EggState.HIDDEN || isGift;
    this.m_imgRoleIcon.figure = isSecret ? '' : lookOf(student);
    this.setEggIcon(isSecret ? GIVEN_PICTURE : undefined);
    this.m_lbName.text = isSecret ? '' : student.name;
    this.m_lbInUse.active = !isGift;
    this.m_lbInUse.y = isSecret ? 0 : ABOVE;
    this.m_unlockNode.active = !isSecret;
    this.m_lockNode.active = isSecret;
    this.m_getNode.active = state === EggState.HATCHED;

    const { by, text } = hatching(egg);
    this.m_videoNode.active = state === EggState.FOUND && by === 'video';
    this.m_shareScreenNode.active = state === EggState.FOUND && by === 'screen';
    this.m_lbVideo.text = text;
    this.m_lbShareScreen.text = text;
  }

  /** Which of the eggs is drawn; none for a guest. */
  setEggIcon(picture?: number): void {
    this.m_imgEggIcon.figure = picture ? `egg${picture}` : '';
  }

  updateInfo(): void {
    this.setItemInfo(this.egg);
  }

  btnClick_video(event: TouchEvent): void {
    press(event);
    watchFor(() => this.hatch(), brokenOff);
  }

  btnClick_bg(event: TouchEvent): void {
    const { egg, state } = this;
    if (state === EggState.FOUND && hatching(egg).by === 'video') {
      this.btnClick_video(event);
      return;
    }
    press(event);
    if (state === EggState.HIDDEN) this.wall.showHintNode(hintOf(egg));
    else if (state === EggState.HATCHED) this.wall.showGetShowNode(egg.studentId, state);
    else kwibo_vut_Common.sceneMgr.showTipsUI(`分享游戏录屏${this.growth.getUnlockAllCountById(egg.id)}次可解锁`);
  }

  private hatch(): void {
    const { id, studentId } = this.egg;
    if (this.growth.addEasterEggGetUnlockCount(id)) {
      this.wall.showGetShowNode(studentId, EggState.HATCHED);
      director.events.emit('kwibo_vut_onGrowthLineStudentNodeUpdateList', studentId);
    }
    this.updateInfo();
  }
}
