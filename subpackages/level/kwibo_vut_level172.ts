/** A polar bear hides from the heat in the cool panda house, with soot round its eyes. Rub it off, with long strokes. */
import { fadeTo, node, nodes } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { onLift } from './kit/gestures.ts';
import { sways } from './kit/motions.ts';
import { rubAway } from './kit/rub.ts';

/** How far from its start a finger must be to take soot off, in units. */
const STROKE = 200;
/** On its way there it thins the soot by so much opacity, of 255, until it is lifted. */
const THINNER = 130;

export class kwibo_vut_level172 extends FlagLock {
  override quakes = false;
  dirty1Node = node();
  /** This one is stubborn. */
  dirty2Node = node();
  /** The black of each, without the painted eye. */
  sootNode = nodes(2);

  override onLoad(): void {
    const { dirty1Node: first, dirty2Node: second } = this;
    const rub = (soot: typeof first, paint: typeof first, step: number) => {
      let before = soot.opacity;
      rubAway(soot, { reach: STROKE, step, while: () => !this.solved, gone: () => {} });
      soot.on('touch-start', () => {
        before = soot.opacity;
      });
      soot.on('touch-move', ({ location, startLocation }) => {
        paint.opacity = 255 - THINNER * Math.min(1, location.distance(startLocation) / STROKE);
      });
      onLift(soot, () => {
        paint.run(fadeTo(0.3, 255));
        if (soot.opacity < before || this.solved) return;
        if (!soot.isMoving) soot.run(sways(2, 6, 0.05));
        this.react({ target: soot });
      });
    };
    rub(first, this.sootNode[0], 20);
    rub(second, this.sootNode[1], 10);
    this.goal(() => !first.active && !second.active);
  }
}
