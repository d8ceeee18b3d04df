/**
 * A snail has overtaken the second in a race, so it should be second; but the turtle is ahead again, as one can see. The
 * snail creeps on, and is caught by the speed camera.
 */
import { call, flip, forever, moveBy, moveTo, node, place, vec } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';
import { wrongMark } from './kit/marks.ts';

export class kwibo_vut_level130 extends Counter {
  override number = '3';
  snailNode = node();
  /** Its picture, which looks ahead also while it falls back. */
  lookNode = node();
  /** The marks on the track; the camera runs along with the race. */
  laneNode = node();
  wrongNode1 = wrongMark<kwibo_vut_level130>(level => level.snailNode);

  override onLoad(): void {
    const back = vec(-70, 89);
    const { snailNode: snail, lookNode: look, laneNode: lane } = this;
    const ahead = call(() => {
      look.scaleX = -look.scaleX;
    });
    snail.run(forever(moveTo(3, back), flip(), ahead, moveTo(5, vec(300, 89)), flip(), ahead, moveTo(5, back)));
    lane.run(forever(moveBy(1, vec(-160, 0)), place(lane.position)));
  }

  /** Who is in its way gets a cross where it is just now, and can go on meanwhile. */
  playFalseAction(): void {
    if (this.open) this.crossOut(this.wrongNode1, this.snailNode);
  }
}
