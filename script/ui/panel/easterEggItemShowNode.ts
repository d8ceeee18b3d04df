/** A large card of a guest who came out of an easter egg. */
import { node } from '../../../engine/index.ts';
import { pulse } from '../../anime/wib_rek_AnimeLib.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { StudentCard } from '../base/StudentCard.ts';

export class easterEggItemShowNode extends StudentCard {
  m_btnOK = node();
  /** Says where the guest is until the player fetches it. */
  waits = node();
  protected override readonly isUpright = false;

  override onLoad(): void {
    super.onLoad();
    pulse(this.m_btnOK, 1.2, 0.5);
  }

  /** State 1: the guest is there. */
  initData(studentId: number, state: number): void {
    console.log(studentId);
    const student = kwibo_vut_Common.growthLineCommon.getStudentInfoByStudentId(studentId);
    if (student) this.present(student);
    this.m_btnOK.active = state === 1;
    this.waits.active = kwibo_vut_Common.growthLineCommon.checkInStudentWaitingForGetArrByStudentId(studentId);
  }

  btnClick_close(): void {
    this.putAway();
  }
}
