/** A tired butterfly, and a spider that offers it a bed. Let it sit down on your fingertip instead. */
import { call, forever, moveTo, type Node, node, place, scaleTo, vec, view } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { onLift } from './kit/gestures.ts';
import { pulses } from './kit/motions.ts';
import { playArea } from './kit/ways.ts';

/** A finger that goes less than this rests, in units. */
const RESTS = 20;

export class kwibo_vut_level322 extends TouchSetup {
  override hold = 1.5;
  override finished = true;
  /** The spider's web. */
  circleNode = node();
  /** The butterfly. */
  rectangleNode = node();
  wingsNode = node();
  spiderNode = node();

  override onLoad(): void {
    super.onLoad();
    const { circleNode: web, rectangleNode: butterfly, spiderNode: spider } = this;
    this.setUpTouch(web, 1, {
      way: playArea(),
      slack: 0,
      lifted: tapped => tapped || this.onBtn({ target: web }, 1),
    });
    // It may fly on while the finger still rests where it has caught it.
    onLift(butterfly, ({ location, startLocation }) => {
      if (location.distance(startLocation) < RESTS) this.onBtn({ target: butterfly }, 2);
    });
    const edge = view.width / 2 + butterfly.width;
    butterfly.run(
      forever(
        moveTo(2, vec(-edge, 500)),
        place(vec(edge, -100)),
        moveTo(1, vec(121, 118)),
        call(() => this.node.run(this.say(spider, '来呀！'))),
      ),
    );
    butterfly.run(forever(pulses(1, 0.2)));
  }

  /** It cannot be caught without a finger. */
  protected override solveByItself(): void {}

  protected override succeed(butterfly?: Node): void {
    this.rectangleNode.stopAll();
    this.wingsNode.run(scaleTo(0.3, 0.5, undefined, 1));
    this.showRightOn(butterfly);
  }
}
