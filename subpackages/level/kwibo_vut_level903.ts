/** A sheep wants to lose ten pounds at once. Salad takes weeks: its fleece comes off like a coat. */
import {
  call,
  fadeIn,
  fadeOut,
  moveBy,
  moveTo,
  type Node,
  node,
  rotateTo,
  scaleTo,
  sequence,
  together,
  vec,
  wait,
} from '../../engine/index.ts';
import { DropSetup } from './frame/TouchSetup.ts';
import { on } from './kit/motions.ts';
import { isNear } from './kit/places.ts';

/** How near the hook the fleece is hung up, in units. */
const HOOK = 200;

export class kwibo_vut_level903 extends DropSetup {
  override clicks = true;
  override rightAt = vec(50, -250);
  /** Where the fleece hangs on its hook; dropped further away, it stays there. */
  hanger = node();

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
    const fleece = this.bagArray[0];
    if (isNear(fleece, this.hanger, HOOK)) {
      fleece.run(moveTo(0.2, this.hanger.position));
      fleece.children[0].run(together(rotateTo(0.2, -30), scaleTo(0.2, 0.6)));
    }
    this.node.run(
      on(lost, together(moveBy(0.5, vec(0, 100)), sequence(fadeIn(0.1), wait(0.7), fadeOut(0.1)))),
      call(() => this.showRightOn(sheep)),
    );
  }
}
