/** A night owl is wanted at noon, and only cats are about. Push the sun away: in the dark a hollow tree opens its eyes. */
import { fadeIn, fadeTo, node, view, wait } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { sticksOut } from './kit/places.ts';
import { sideways } from './kit/ways.ts';

/** How dark the night is, of 255. */
const NIGHT = 150;

export class kwibo_vut_level326 extends TouchSetup {
  override rightOn = 'thing' as const;
  /** The sun. */
  meatNode = node();
  /** The owl. */
  tigerNode = node();
  /** The night. */
  bgNode = node();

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
      lifted: () => (this.finished ? this.setSun() : this.onBtn({ target: sun }, 1)),
    });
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
