/** Father Christmas is stuck in the chimney: his down jacket is full of air. Squeeze it flat with two fingers, whatever that sounds like. */
import { moveBy, node, vec, wait } from '../../engine/index.ts';
import { Dialogue } from './frame/Dialogue.ts';
import { conceal, on } from './kit/motions.ts';
import { pinchable } from './kit/pinch.ts';

/** He fits when the jacket is this small, compared with its full size, and then it gives a little more. */
const FITS = 0.74;
const FLAT = 0.7;

export class kwibo_vut_level1263 extends Dialogue {
  scale = 'kwibo_vut_whoosh';
  thanks = 'kwibo_vut_pop';
  m4 = node();
  /** His head, which keeps its size, and the air that leaves the jacket. */
  collar = node();
  air = node();
  dialogueNode = node();

  override onLoad(): void {
    super.onLoad();
    const { m4: visitor, collar, air } = this;
    const scaled = (size: number) => {
      const flat = size <= FITS;
      if (flat) visitor.scale = FLAT;
      collar.scale = 1 / visitor.scale;
      air.active = size < 1;
      if (!flat) return;
      this.solve(
        this.popUp(this.dialogueNode, '谢谢', 1),
        this.sound(this.thanks),
        wait(1.5),
        conceal(air),
        this.sound(this.scale),
        on(visitor, moveBy(0.6, vec(0, -200))),
        conceal(visitor),
        wait(0.3),
      );
    };
    pinchable(visitor, { min: 0.71, max: 1, while: () => this.open, scaled });
  }
}
