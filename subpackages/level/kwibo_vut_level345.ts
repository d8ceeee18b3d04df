/**
 * A whole class lies asleep, all heads to the left, and no bell gets it up. Lay the phone on its right side, and everybody
 * stands.
 */
import { call, nodes, pic, rotateBy, type TouchEvent, wait } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';

export class kwibo_vut_level345 extends TouchSetup {
  pupilNode = nodes(16);

  override onLoad(): void {
    super.onLoad();
    this.onPose('SIDE_LIE_TOWARD_RIGHT', 0.3, () => this.win());
  }

  /** Whoever is touched turns over. */
  onPupil({ target: pupil }: TouchEvent): void {
    if (this.solved || pupil.isMoving) return;
    pupil.run(rotateBy(0.2, 24), wait(0.8), rotateBy(0.3, -24));
    this.node.run(this.say(pupil, '五分钟……'));
  }

  /** They bow to the teacher, and sleep on as they stand. */
  protected override ending(): void {
    for (const pupil of this.pupilNode) {
      pupil.stopAll();
      pupil.angle = -90;
      pupil.pic = pic('penguin-awake');
      const doze = call(() => {
        pupil.pic = pic('penguin-asleep');
      });
      pupil.run(wait(0.2), rotateBy(0.2, 22), wait(0.4), rotateBy(0.2, -22), wait(0.3), doze);
    }
    super.ending();
  }
}
