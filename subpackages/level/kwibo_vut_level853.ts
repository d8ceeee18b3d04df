/**
 * A queue at a noodle stall, and the turtle at its head is still thinking. The mermaid sits on a phone: to order with that
 * takes a second. But it is the turtle that delivers.
 */
import { label, moveTo, node, vec, view } from '../../engine/index.ts';
import { DropSetup } from './frame/TouchSetup.ts';
import type { Answer } from './kit/marks.ts';

/** Where she waits for her noodles, beside the phone. */
const TABLE = vec(225, -120);

/** So often it takes longer to think; after that its words would be too small to read. */
const DOUBTS = 3;

export class kwibo_vut_level853 extends DropSetup {
  override right = 99;
  override raises = false;
  /** Only she moves, and she stays where she is put. */
  override movable = 1;
  override targets = 0;
  override videoItem = 3;
  /** The phone's screen, as large as the player's. */
  phoneNode = node();
  /** What the turtle is about to say. */
  thought = label();
  private doubts = 0;

  override onLoad(): void {
    super.onLoad();
    this.phoneNode.setSize(view.width, view.height);
  }

  protected override goHome(): void {}

  override onBtn(answer: Answer, code: string | number): void {
    if (+code === this.right) this.finished = true;
    super.onBtn(answer, code);
  }

  PhoneShow(): void {
    if (this.solved) return;
    this.phoneNode.active = !this.phoneNode.active;
    this.play(this.btnAudio);
  }

  protected override ending(): void {
    this.bagArray[0].run(moveTo(0.2, TABLE));
    super.ending();
  }

  protected override tryAgain(): void {
    if (this.doubts++ < DOUBTS) this.thought.text += '…';
  }
}
