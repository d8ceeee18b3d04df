/** Cards that present a student: light behind, the student hopping for joy, and who it is. */
import {
  call,
  forever,
  label,
  moveBy,
  node,
  part,
  repeat,
  rotateTo,
  type Vec,
  vec,
  wait,
} from '../../../engine/index.ts';
import { actUp } from '../../anime/habits.ts';
import { shine } from '../../anime/wib_rek_AnimeLib.ts';
import type { Student } from '../../common/growthStudents.ts';
import { kwibo_vut_Common } from '../../kwibo_vut_Common.ts';
import { kwibo_vut_figure } from './kwibo_vut_figure.ts';
import { GamePanel } from './panel.ts';
import { lookOf } from './students.ts';

/** Seconds of half a hop, of one lean, and of the rest after them. */
const HOP = 0.12;
const WIGGLE = { degrees: 2, seconds: 0.09 };
const REST = 2;

export class StudentCard extends GamePanel {
  /** The glow, and the rays. */
  m_guang1 = node();
  m_guang2 = node();
  m_imgStudent = part(kwibo_vut_figure);
  m_lbName = label();
  /** What the student is known for. */
  m_lbName2 = label();
  /** The name again, as on a seal. */
  m_lbTitle = label();
  /** How high the student hops. */
  protected readonly hop: number = 40;
  /** The seal is read from top to bottom. */
  protected readonly isUpright: boolean = true;
  private place!: Vec;

  override onLoad(): void {
    this.place = this.m_imgStudent.node.position;
  }

  override onEnable(): void {
    super.onEnable();
    // Whoever was shown last must not be seen again until the new picture has arrived.
    this.m_imgStudent.figure = '';
    this.celebrate();
  }

  protected celebrate(): void {
    kwibo_vut_Common.sceneMgr.playGiftSound();
    shine(this.m_guang2, this.m_guang1);
    const { node } = this.m_imgStudent;
    node.stopAll();
    node.position = this.place;
    node.angle = 0;
    const up = vec(0, this.hop);
    const lean = (side: number) => rotateTo(WIGGLE.seconds, side * WIGGLE.degrees);
    node.run(
      forever(
        wait(REST),
        repeat(3, moveBy(HOP, up), moveBy(HOP, up.times(-1))),
        repeat(4, lean(-1), lean(0), lean(1)),
        lean(0),
        wait(REST / 2),
        call(actUp),
        wait(REST / 2),
      ),
    );
  }

  protected present(student: Student, isSilhouette = false): void {
    this.m_lbName.text = student.name;
    this.m_lbName2.text = student.name2;
    this.m_lbTitle.text = this.isUpright ? [...student.name].join('\n') : student.name;
    this.m_imgStudent.show(lookOf(student), isSilhouette);
  }
}
