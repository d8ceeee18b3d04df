/** A large card of one student: what it takes to win them or, once they are there, a second look for a video. */
import { director, label, node, type Vec } from '../../../engine/index.ts';
import { pulse } from '../../anime/wib_rek_AnimeLib.ts';
import type { Student } from '../../common/growthStudents.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { SecondLook } from '../base/SecondLook.ts';
import { CellState } from '../item/kwibo_vut_growthLineStudentItem.ts';

export class kwibo_vut_growthLineStudentItemShow extends SecondLook {
  title = label();
  /** Congratulates on a student who is there. */
  occasion = node();
  m_lbLevel = label();
  m_btnOK = node();
  protected override readonly hop = 30;
  private iconAt!: Vec;

  override onLoad(): void {
    super.onLoad();
    pulse(this.m_btnOK, 1.2, 0.5);
    this.iconAt = this.m_imgBeautifulIconBg.position;
  }

  initData(student: Student, state: number, eggId: string): void {
    const isThere = state === CellState.GOT;
    this.present(student, !isThere);
    this.title.text = isThere ? '我们的同学' : '神秘同学';
    this.occasion.active = isThere;
    this.m_lbLevel.text = statusOf(student, state, eggId);
    if (isThere) this.offerSecondLook(this.iconAt);
    else this.showOffer(false);
  }

  protected override changeLook(student: Student): void {
    super.changeLook(student);
    director.events.emit('kwibo_vut_onGrowthLineStudentNodeUpdateItem', student.studentId);
    director.events.emit('kwibo_vut_onGrowthLineStudentNodeUpdateList');
  }

  btnClick_close(): void {
    this.putAway();
  }
}

function statusOf({ kindName, lv }: Student, state: number, eggId: string): string {
  switch (state) {
    case CellState.GOT:
      return '已获得';
    case CellState.WAITS:
      return '待招募';
    case CellState.SHARES:
      return `分享游戏录屏${kwibo_vut_Common.growthLineCommon.getUnlockAllCountById(eggId)}次可解锁`;
    default:
      return `完成${kindName === '欢度国庆' ? kindName : '主线'}第${lv}关`;
  }
}
