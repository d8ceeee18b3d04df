/** Things that a finger moves about in the picture, and one that can be pushed out of it. */
import { hide, moveBy, type Node, nodes, type TouchEvent, vec, view } from '../../../engine/index.ts';
import { TouchSetup } from '../frame/TouchSetup.ts';
import { isAtSide } from './places.ts';
import { fencedArea } from './ways.ts';

/** So near to a side edge of the screen, in units, nothing goes any further. */
const EDGE = 10;

const area = fencedArea(-400, 400);

/** Several things, and the last of them is in the wrong place: that one leaves at the left or right edge. */
export class PushedOut extends TouchSetup {
  bagArray = nodes();

  override onLoad(): void {
    super.onLoad();
    const out = this.bagArray.at(-1)!;
    this.setUpTouch(out, 1, {
      way: area,
      slack: 0,
      moved: event => this.isAtEdge(out, event) && this.leave(out),
      lifted: tapped => this.putDown(out, tapped),
    });
  }

  /** A finger that has taken the thing to the edge has done enough. */
  private isAtEdge(thing: Node, { location }: TouchEvent): boolean {
    return Math.abs(thing.x) >= view.width / 2 - EDGE || isAtSide(location);
  }

  private leave(thing: Node): void {
    thing.run(moveBy(0.2, vec(Math.sign(thing.x) * thing.width)), hide());
    this.play(this.btnAudio);
    this.win();
  }

  /** A tap is wrong; what was only moved lies where it is. */
  protected putDown(thing: Node, tapped: boolean): void {
    if (tapped) this.onBtn({ target: thing }, 1);
    else if (!this.solved) {
      this.play(this.btnAudio);
      this.react({ target: thing });
    }
  }
}
