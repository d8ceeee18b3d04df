/** Something that only two fingers open: side by side on it, they move, and when one lifts, its halves go apart. */
import { call, moveBy, node, together, touches, vec } from '../../../engine/index.ts';
import { TouchSetup } from '../frame/TouchSetup.ts';
import { on } from './motions.ts';
import { onPinch } from './pinch.ts';

export class Parted extends TouchSetup {
  override hold = 1.2;
  /** How far each half goes. */
  apart = 100;
  /** The thing as a whole, and in two halves: first the right one. */
  bookSItem1 = node();
  bookSItem2 = node();

  override onLoad(): void {
    super.onLoad();
    const { bookSItem1: whole } = this;
    onPinch(whole, (_, { x, y }) => {
      if (Math.abs(x) > Math.abs(y)) this.finished = true;
    });
    this.setUpTouch(whole, this.right, { lifted: () => this.onBtn({ target: whole }, this.right) });
    // The fingers may have come from beside it.
    this.poll(0.05, () => this.finished && touches.count < 2 && this.win(whole));
  }

  protected override succeed(): void {
    const { bookSItem1: whole, bookSItem2: halves, apart } = this;
    const [right, left] = halves.children;
    whole.active = false;
    halves.active = true;
    this.play(this.btnAudio);
    this.node.run(
      together(on(right, moveBy(0.5, vec(apart))), on(left, moveBy(0.5, vec(-apart)))),
      call(() => this.showRightOn()),
    );
  }
}
