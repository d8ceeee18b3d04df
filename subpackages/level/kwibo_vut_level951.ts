/**
 * A duck has written "three metres deep" on a sign, and stands in the water up to its ankles. What is written in pencil goes
 * with the eraser: rub until nothing is left, let go, and she swims.
 */
import { call, moveBy, type Node, node, repeat, scaleTo, type Vec, vec, wait } from '../../engine/index.ts';
import { DropSetup, type Grip } from './frame/TouchSetup.ts';
import type { Answer } from './kit/marks.ts';
import { swap } from './kit/motions.ts';
import { strokes } from './kit/rub.ts';

/** What a move of the eraser takes off the writing, of 255, and after how much of it the duck protests again. */
const STEP = 3;
const PROTEST = 60;
/** How far she swims, in units. */
const LENGTH = 200;

export class kwibo_vut_level951 extends DropSetup {
  override movable = -2;
  override targets = 2;
  override core = 0.5;
  override clicks = true;
  override videoItem = 2;
  override rightAt = vec(236, 76);
  duck = node();
  /** Her, in the water. */
  woman = node();

  protected override setUpTouch(piece: Node, index: number, grip: Grip): void {
    let last: Vec = piece.position;
    const moved = () => {
      if (piece.position.distance(last)) this.rub();
      last = piece.position;
    };
    super.setUpTouch(piece, index, index ? grip : { ...grip, moved });
  }

  /** Whoever rubs the writing with a bare finger has nearly got it. */
  override react({ target }: Answer): void {
    if (target === this.bagArray.at(-1)) this.node.run(this.say(this.duck, '嘎！\n手擦不掉！'));
    else super.react({ target });
  }

  private rub(): void {
    const [eraser] = this.bagArray;
    const writing = this.bagArray.at(-1)!;
    if (this.finished || !eraser.sizeBox().overlaps(writing.sizeBox())) return;
    const parts = () => Math.ceil(writing.opacity / PROTEST);
    const before = parts();
    writing.opacity -= STEP * strokes(writing);
    this.finished = writing.opacity === 0;
    if (parts() < before) this.react({ target: this.duck });
  }

  protected override dropped(_index: number, hits: number[]): boolean {
    return hits.length > 0;
  }

  protected override succeed(): void {
    const { bagArray, woman } = this;
    const turn = (side: number) => scaleTo(0.1, side, undefined, 1);
    this.node.run(
      swap([bagArray[0], bagArray.at(-2)!], woman),
      call(() => {
        woman.run(repeat(3, turn(-1), moveBy(0.5, vec(LENGTH)), turn(1), moveBy(0.5, vec(-LENGTH))));
      }),
      wait(1.5),
      call(() => this.showRightOn()),
    );
  }
}
