/**
 * A whole class lies asleep, all heads to the left, and no bell gets it up. Lay the phone on its right side, and everybody
 * stands.
 */
import { call, type Node, node, nodes, pic, rotateBy, wait } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import type { Answer } from './kit/marks.ts';

/** From this one on they are still there at the end, upright for a phone that is upright again. */
const STANDING = 8;

export class kwibo_vut_level345 extends TouchSetup {
  pupilNode = nodes(16);
  room = node();

  override onLoad(): void {
    super.onLoad();
    const { pupilNode: pupils, room } = this;
    this.onMovedByHand([...pupils, room], thing =>
      this.turnOver(thing === room ? pupils[5] : thing, '手指没劲，\n扶不起来……'),
    );
    this.onPose('SIDE_LIE_TOWARD_RIGHT', 0.3, () => this.win());
  }

  onPupil({ target: pupil }: Answer): void {
    this.turnOver(pupil!, '五分钟……');
  }

  /** Whoever is touched turns over. */
  private turnOver(pupil: Node, words: string): void {
    if (this.solved || pupil.isMoving) return;
    pupil.run(rotateBy(0.2, 24), wait(0.8), rotateBy(0.3, -24));
    this.node.run(this.say(pupil, words));
  }

  /** They bow to the teacher, who takes their beds: half of them stand before it, and the others lay where it lies now. */
  protected override ending(): void {
    this.pupilNode.forEach((pupil, i) => {
      pupil.stopAll();
      pupil.angle = -90;
      pupil.pic = pic('penguin-awake');
      const givesWay = call(() => {
        pupil.active = i >= STANDING;
        pupil.angle = 0;
      });
      pupil.run(wait(0.2), rotateBy(0.2, 22), wait(0.4), rotateBy(0.2, -22), wait(0.45), givesWay);
    });
    super.ending();
  }
}
