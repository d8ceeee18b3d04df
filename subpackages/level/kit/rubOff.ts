/** A layer that a finger rubs away, move by move. The level is solved when nothing is left of it; a tap is wrong. */
import { node } from '../../../engine/index.ts';
import { TouchSetup } from '../frame/TouchSetup.ts';
import { wipe } from './rub.ts';

/** How broadly a finger rubs, in units to either side. */
const FINGER = 30;

export class RubOff extends TouchSetup {
  pointNode = node();
  /** Opacity that one move takes off, of 255. */
  step = 5;

  override onLoad(): void {
    super.onLoad();
    const { felt } = this;
    this.setUpTouch(felt, this.right, {
      moved: ({ location }) => {
        if (wipe(this.pointNode, location, this.step, FINGER)) this.win(felt);
        else this.rubbed();
      },
      lifted: tapped => tapped && this.onBtn({ target: felt }, this.right),
    });
  }

  /** What feels the finger. */
  protected get felt() {
    return this.pointNode;
  }

  /** Runs with each move that leaves something. */
  protected rubbed(): void {}
}
