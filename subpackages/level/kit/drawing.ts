/** Somebody lacks a piece of clothing: the player draws it, and it is there. */
import { call, fadeIn, fadeOut, maybeNode, node, part, wait } from '../../../engine/index.ts';
import { Level } from '../frame/Level.ts';
import { type Answer, wrongMark } from './marks.ts';
import { sparkle } from './motions.ts';
import { MyPen } from './pen.ts';

export class Drawing extends Level {
  override hold = 1;
  wrongNode = wrongMark();
  shanAudio = 'kwibo_vut_gift';
  pen = part(MyPen);
  /** Who lacks it. */
  pic1 = maybeNode();
  /** The same with what was drawn; its first child is a spark. */
  pic2 = node();

  override onLoad(): void {
    this.pen.judged = (counts, target) => this.onBtn({ target }, counts ? 9 : 0);
    this.pic2.opacity = 0;
    this.pic2.children[0].active = false;
  }

  /** Answer 9 is a drawing that counts. */
  onBtn({ target }: Answer, code: string | number): void {
    if (this.solved) return;
    if (+code === 9) this.dress();
    else this.crossOut(this.wrongNode, target, this.wrongNode.position);
  }

  private dress(): void {
    this.solved = true;
    this.pic1?.run(fadeOut(0.5));
    this.pic2.run(
      fadeIn(0.5),
      wait(0.3),
      sparkle(this.pic2.children[0]),
      call(() => this.play(this.shanAudio)),
      wait(0.5),
      call(() => this.showRight()),
    );
  }
}
