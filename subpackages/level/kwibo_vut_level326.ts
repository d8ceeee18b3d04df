/** A night owl is wanted at noon, and only cats are about. Push the sun away: in the dark a hollow tree opens its eyes. */
import { fadeIn, fadeTo, type Node, node, view, wait } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { directionOf } from './kit/gestures.ts';
import { sticksOut } from './kit/places.ts';
import { sideways } from './kit/ways.ts';

/** How dark the night is, of 255. */
const NIGHT = 150;
/** A finger that goes farther than this pushes the sun, in units. */
const PUSH = 20;

export class kwibo_vut_level326 extends TouchSetup {
  override rightOn = 'thing' as const;
  /** The sun. */
  meatNode = node();
  /** The owl. */
  tigerNode = node();
  /** The night. */
  bgNode = node();
  /** Where to the sun was pushed last. */
  private pushed?: ReturnType<typeof directionOf>;

  override onLoad(): void {
    const { meatNode: sun } = this;
    this.shortcut(() => {
      this.setSun();
      this.win(this.tigerNode);
    });
    this.bgNode.setSize(view.width, view.height);
    this.setUpTouch(sun, 1, {
      way: sideways,
      moved: () => {
        this.finished = sticksOut(sun);
      },
      lifted: (_, event) => {
        this.pushed = event.location.distance(event.startLocation) > PUSH ? directionOf(event) : undefined;
        if (this.finished) this.setSun();
        else this.onBtn({ target: sun }, 1);
      },
    });
  }

  /** It goes home by its own way. */
  protected override refused(thing?: Node): void {
    const { meatNode: sun, pushed } = this;
    if (thing !== sun || !pushed) super.refused(thing);
    else if (pushed === 'up' || pushed === 'down') this.node.run(this.say(sun, '我下班走旁边！'));
    else this.node.run(this.say(sun, '还没出门呢！'));
  }

  private setSun(): void {
    this.meatNode.active = false;
    this.tigerNode.run(wait(0.3), fadeIn(0.2));
    this.bgNode.run(fadeTo(0.3, NIGHT));
    // The question stays readable.
    this.title.zOrder = this.bgNode.zOrder + 1;
    this.title.color = '#fff6e0';
  }
}
