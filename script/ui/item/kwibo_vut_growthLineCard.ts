/** A card beside the level: somebody joins the classroom at once, for a video. */
import { Component, director, forever, node, part, rotateBy, type TouchEvent } from '../../../engine/index.ts';
import { pulse } from '../../anime/wib_rek_AnimeLib.ts';
import { figureOf, type Student } from '../../common/growthStudents.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { ASKER, onShellVideo } from '../../util/shellVideo.ts';
import { kwibo_vut_figure } from '../base/kwibo_vut_figure.ts';
import { brokenOff, press, watchFor } from '../base/students.ts';

export class kwibo_vut_growthLineCard extends Component {
  m_imgStudent = part(kwibo_vut_figure);
  /** The rays. */
  m_guang2 = node();
  private m_studentId = -1;

  override onLoad(): void {
    pulse(this.node, 1.2, 0.5);
    this.m_guang2.run(forever(rotateBy(4, 360)));
    onShellVideo(this, ASKER.card, earned => this.afterLookVideo(earned ? 0 : 1));
  }

  initData({ studentId, img }: Student): void {
    this.m_studentId = studentId;
    this.m_imgStudent.show(figureOf(img), true);
  }

  btnClick_click(event: TouchEvent): void {
    press(event);
    watchFor(() => this.afterLookVideo(0), undefined, cst.VideoADType.GAME_GET_ROLE);
  }

  /** 0 when the video was watched to its end. */
  afterLookVideo(result: 0 | 1): void {
    if (result === 1) {
      brokenOff();
      return;
    }
    kwibo_vut_Common.growthLineCommon.addVideoStudent(this.m_studentId);
    if (this.isGone) return;
    director.events.emit('kwibo_vut_showStudentLevel', false);
    this.node.active = false;
  }
}
