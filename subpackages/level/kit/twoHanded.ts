/** Things that only two fingers open: they move on it side by side, and when one of them lifts, it is open. */
import { call, moveBy, type Node, node, together, touches, vec } from '../../../engine/index.ts';
import { TouchSetup } from '../frame/TouchSetup.ts';
import { on } from './motions.ts';
import { onPinch } from './pinch.ts';

export class TwoHanded extends TouchSetup {
  override hold = 1.2;
  /** Two hands were on the thing when it was touched last. */
  private both = false;

  /** `moved` judges each move of two fingers; left out, it is enough that they are side by side. */
  protected openable(thing: Node, moved?: (ratio: number) => void): void {
    onPinch(thing, (ratio, { x, y }) => {
      if (moved) moved(ratio);
      else if (Math.abs(x) > Math.abs(y)) this.finished = true;
    });
    this.setUpTouch(thing, this.right, { lifted: () => this.onBtn({ target: thing }, this.right) });
    thing.on('touch-start', () => {
      this.both = touches.count > 1;
    });
    // The fingers may have come from beside it.
    this.poll(0.05, () => this.finished && touches.count < 2 && this.win(thing));
  }

  /** Two hands that did not open it are answered by the acts for "= both". */
  protected override refused(thing?: Node, said?: string): void {
    if (this.both && this.acts['= both']) super.refused(undefined, '= both');
    else super.refused(thing, said);
  }
}

/** The same for something whose halves then go apart. */
export class Parted extends TwoHanded {
  /** How far each half goes. */
  apart = 100;
  /** The thing as a whole, and in two halves: first the right one. */
  bookSItem1 = node();
  bookSItem2 = node();

  override onLoad(): void {
    super.onLoad();
    this.openable(this.bookSItem1);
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
