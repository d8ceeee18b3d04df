/** A tiger looks for his daughter, and before him stands a girl whose tail shows. Rub the human face off her. */
import { node } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { conceal, reveal } from './kit/motions.ts';

/** Way that a finger must rub in one go, in units; less than the second has only tapped. */
const CLEAN = 500;
const TAP = 10;
/** How much of the paint rubbing takes off before it all comes off at once, of 255. */
const FADES = 170;

export class kwibo_vut_level260 extends ClickEvent {
  override hold = 1.4;
  override crossOn: ClickEvent['crossOn'] = 'screen';
  girl = node();
  /** Her face, where a finger can rub it. */
  touchNode = node();
  paint = node();
  girlFace = node();
  light = node();
  private rubbed = 0;

  override onLoad(): void {
    super.onLoad();
    const { girl, touchNode, paint } = this;
    touchNode.on('touch-move', ({ delta: { x, y } }) => {
      if (!this.open) return;
      this.rubbed += Math.abs(x) + Math.abs(y);
      paint.opacity = 255 - (FADES * Math.min(this.rubbed, CLEAN)) / CLEAN;
      if (this.rubbed > CLEAN) this.solve(reveal(this.girlFace, this.light), conceal(touchNode, paint));
    });
    // A stroke that ends beside her face goes on with the next one.
    touchNode.on('touch-end', event => {
      event.stop();
      if (!this.open) return;
      if (this.rubbed < TAP) this.refuse({ target: girl });
      else this.refused(touchNode);
      this.rubbed = 0;
      paint.opacity = 255;
    });
  }
}
