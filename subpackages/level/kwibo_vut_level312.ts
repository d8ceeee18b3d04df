/** A book that tells how to open it, inside. Two fingers have been at its cover before: put yours there and lift them. */
import { node, touches, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { onPinch } from './kit/pinch.ts';

export class kwibo_vut_level312 extends TouchSetup {
  override hold = 1.2;
  override rightAt = vec(25, -30);
  bookSprite = node();
  shutNode = node();
  openNode = node();

  override onLoad(): void {
    super.onLoad();
    const { bookSprite: book } = this;
    onPinch(book, (_, { x, y }) => {
      if (Math.abs(x) > Math.abs(y)) this.finished = true;
    });
    this.setUpTouch(book, this.right, { lifted: () => this.onBtn({ target: book }, this.right) });
    // The fingers may have come from beside the book.
    this.poll(0.05, () => this.finished && touches.count < 2 && this.win(book));
  }

  protected override succeed(): void {
    this.shutNode.active = false;
    this.openNode.active = true;
    this.showRightOn(this.bookSprite);
  }
}
