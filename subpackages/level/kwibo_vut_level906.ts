/** She has lost an earring. The bag says that it is not in there, and means it: the earring is the full stop. */
import { call, fadeTo, forever, moveTo, node, nodes, vec, wait } from '../../engine/index.ts';
import { Choice } from './kit/choice.ts';
import { growsPressed } from './kit/gestures.ts';
import { homing } from './kit/homing.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { meet } from './kit/places.ts';

/** Where her other ear is. */
const BESIDE = vec(1, 343);

export class kwibo_vut_level906 extends Choice {
  override hold = 1.5;
  /** Lies on her earring, and feels the finger for it. */
  btn1 = node();
  /** The earring that she wears, and the one on the bag. */
  earring1 = node();
  earring2 = node();
  greenBag = node();
  /** A spark on an earring that is for sale, and one on the full stop. */
  glint = nodes();

  override onLoad(): void {
    const stop = this.greenBag.children[0].get(kwibo_vut_TouchDragger)!;
    stop.node.on('touch-start', () => this.react({ target: stop.node }));
    growsPressed(this.btn1, this.btn1.parent, () => !this.solved);
    this.poll(
      0.1,
      homing(stop, 0.2, () => meet(this.earring2, this.earring1) && this.join(stop)),
    );
    for (const spark of this.glint) spark.run(forever(fadeTo(0.2, 255), wait(0.9), fadeTo(0.3, 0), wait(1.2)));
  }

  private join(stop: kwibo_vut_TouchDragger): true {
    this.solved = true;
    stop.stopMove();
    stop.node.run(
      moveTo(0.2, this.greenBag.pointFromWorld(this.node.pointToWorld(BESIDE))),
      wait(0.6),
      call(() => this.showRight()),
    );
    return true;
  }
}
