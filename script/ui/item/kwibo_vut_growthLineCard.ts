/** A card beside the level: somebody joins the classroom at once, for a video. */
import { bus, Component, director, forever, node, part, rotateBy, type TouchEvent } from '../../../engine/index.ts';
import { pulse } from '../../anime/wib_rek_AnimeLib.ts';
import { figureOf, type Student } from '../../common/growthStudents.ts';
import { cst } from '../../config/wib_rek_const.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { kwibo_vut_figure } from '../base/kwibo_vut_figure.ts';
import { brokenOff, press, watchFor } from '../base/students.ts';

/** What the card answers to when the native shell has shown a video. */
const VIDEO_TAG = 9;

export class kwibo_vut_growthLineCard extends Component {
  m_imgStudent = part(kwibo_vut_figure);
  /** The rays. */
  m_guang2 = node();
  private m_studentId = -1;

  override onLoad(): void {
    pulse(this.node, 1.2, 0.5);
    this.m_guang2.run(forever(rotateBy(4, 360)));
    bus.on('unityAds1', () => this.nativeVideo(0), this);
    bus.on('unityAds0', () => this.nativeVideo(1), this);
  }

  initData({ studentId, img }: Student): void {
    this.m_studentId = studentId;
    this.m_imgStudent.show(figureOf(img), true);
  }

  btnClick_click(event: TouchEvent): void {
    press(event);
    watchFor(() => this.afterLookVideo(0), undefined, cst.VideoADType.GAME_GET_ROLE);
  }

  private nativeVideo(result: 0 | 1): void {
    if (kwibo_vut_Common.isShopLookVideo !== VIDEO_TAG) return;
    kwibo_vut_Common.isShopLookVideo = 1;
    this.afterLookVideo(result);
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
