/** Father Christmas wants to go, says his sooty card. Rub the soot off the other lines: he only asks for the door. */
import { type Node, node, type Vec, vec, wait } from '../../engine/index.ts';
import { HolidayScene } from './frame/ClickEvent.ts';
import { conceal, hops, on } from './kit/motions.ts';
import { scratchOff } from './kit/rub.ts';

/** How broadly a finger rubs, in units to either side. */
const FINGER = 50;

export class kwibo_vut_level1257 extends HolidayScene {
  human = node();
  /** The card with the words that are hidden, and the soot on it. */
  icon = node();
  mask = node();
  private covered: Node[] = [];

  override onLoad(): void {
    super.onLoad();
    this.covered = [...this.icon.children];
    const clear = scratchOff(this.mask, FINGER);
    this.draggable(this.icon, tapped => tapped && this.react({ target: this.mask }), {
      way: (_to, from) => from,
      moved: ({ location }) => {
        clear(location, location);
        this.uncover(location);
      },
    });
  }

  /** One word at a time, however many are under the finger. */
  private uncover(finger: Vec): void {
    const { covered } = this;
    const index = covered.findIndex(word => {
      const { x, y } = word.pointToWorld(vec()).minus(finger);
      return Math.max(Math.abs(x), Math.abs(y)) <= FINGER;
    });
    if (index < 0) return;
    this.click();
    covered.splice(index, 1);
    if (covered.length === 3) this.react({ target: this.icon });
    if (covered.length) return;
    this.solve(conceal(this.mask), wait(0.3), on(this.human, hops(2, 50, 0.1, this.click)), wait(0.1));
  }
}
