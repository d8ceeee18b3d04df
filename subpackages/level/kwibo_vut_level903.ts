/**
 * A sheep wants to lose ten pounds at once. Salad takes weeks, and her bag is full of balloons: its fleece comes off like a
 * coat.
 */
import { call, fadeIn, fadeOut, moveBy, type Node, sequence, together, vec, wait } from '../../engine/index.ts';
import { DropSetup } from './frame/TouchSetup.ts';
import { on } from './kit/motions.ts';

export class kwibo_vut_level903 extends DropSetup {
  override clicks = true;
  override rightAt = vec(50, -250);

  /** It is the sheep that feels a finger on its fleece. */
  protected override grown(piece: Node): Node[] {
    return [piece === this.bagArray[0] ? this.bagArray.at(-1)! : piece];
  }

  protected override dropped(index: number, hits: number[]): boolean {
    this.finished = index === 0 && !hits.length;
    return hits.length > 0;
  }

  protected override succeed(): void {
    const sheep = this.bagArray.at(-1)!;
    const lost = sheep.children[1];
    this.node.run(
      on(lost, together(moveBy(0.5, vec(0, 100)), sequence(fadeIn(0.1), wait(0.7), fadeOut(0.1)))),
      call(() => this.showRightOn(sheep)),
    );
  }
}
