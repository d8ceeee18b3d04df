/** A snail creeps past the third in a race, so it is the third now, and is caught by the speed camera. */
import { flip, forever, moveTo, node, type Run, scaleTo, together, vec } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';
import { wrongMark } from './kit/marks.ts';
import { on } from './kit/motions.ts';

/** Where the camera catches the snail, on the track. */
const AT_CAMERA = vec(40, 100);

export class kwibo_vut_level130 extends Counter {
  override number = '3';
  snailNode = node();
  /** The number that it has won, on its back. */
  wonNode = node();
  wrongNode1 = wrongMark<kwibo_vut_level130>(level => level.snailNode);

  private creeping?: Run;

  override onLoad(): void {
    // The number is readable whichever way the snail creeps.
    const turn = [flip(), on(this.wonNode, flip())];
    const back = vec(-70, 89);
    this.creeping = this.snailNode.run(
      forever(moveTo(3, back), ...turn, moveTo(5, vec(300, 89)), ...turn, moveTo(5, back)),
    );
  }

  /** Who is in its way gets a cross where it is just now, and can go on meanwhile. */
  playFalseAction(): void {
    if (this.open) this.crossOut(this.wrongNode1, this.snailNode);
  }

  /** It is seen from the front, and large, when the camera flashes. */
  protected override ending(): void {
    const { snailNode: snail, wonNode: won } = this;
    this.creeping?.stop();
    snail.scaleX = 1;
    won.scaleX = -won.scaleY;
    snail.run(together(moveTo(0.3, AT_CAMERA), scaleTo(0.3, 1.6)));
    super.ending();
  }
}
