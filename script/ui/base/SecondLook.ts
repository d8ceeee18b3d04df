/** A student's card that offers a second look, when there is one that has not been chosen yet, for a video. */
import { forever, moveBy, node, part, repeat, type TouchEvent, type Vec, vec, wait } from '../../../engine/index.ts';
import { pulse } from '../../anime/wib_rek_AnimeLib.ts';
import { figureOf, type Student } from '../../common/growthStudents.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { kwibo_vut_figure } from './kwibo_vut_figure.ts';
import { StudentCard } from './StudentCard.ts';
import { press, watchFor } from './students.ts';

/** How the small picture of the second look hops: units, and seconds. */
const HOP = { height: 30, seconds: 0.12, rest: 2 };

export class SecondLook extends StudentCard {
  m_btnBeautiful = node();
  m_imgBeautifulIconBg = node();
  m_imgBeautifulIcon = part(kwibo_vut_figure);
  protected student?: Student;

  override onLoad(): void {
    super.onLoad();
    pulse(this.m_btnBeautiful, 1.2, 0.5);
  }

  protected override present(student: Student, isSilhouette = false): void {
    super.present(student, isSilhouette);
    this.student = student;
  }

  /** False when there is nothing to offer. */
  protected offerSecondLook(iconAt: Vec): boolean {
    const look = this.student && kwibo_vut_Common.growthLineCommon.getUglyWomanInfoByStudentId(this.student.studentId);
    const offers = look?.changeImg === 0;
    this.showOffer(offers);
    if (!offers) return false;
    this.m_imgBeautifulIcon.figure = figureOf(look.img);
    const icon = this.m_imgBeautifulIconBg;
    icon.stopAll();
    icon.position = iconAt;
    const up = vec(0, HOP.height);
    const hops = repeat(3, moveBy(HOP.seconds, up), moveBy(HOP.seconds, up.times(-1)));
    icon.run(forever(wait(HOP.rest), hops, wait(HOP.rest)));
    return true;
  }

  protected showOffer(on: boolean): void {
    this.m_btnBeautiful.active = on;
    this.m_imgBeautifulIconBg.active = on;
  }

  btnClick_beautiful(event: TouchEvent): void {
    press(event);
    const { student } = this;
    if (student) watchFor(() => this.changeLook(student));
  }

  protected changeLook(student: Student): void {
    kwibo_vut_Common.growthLineCommon.setUglyWomanChangeImgByStudentId(student.studentId);
    // The card may show somebody else by now.
    if (student !== this.student) return;
    this.showOffer(false);
    this.present(student);
  }
}
