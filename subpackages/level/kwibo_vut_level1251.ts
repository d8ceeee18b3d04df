/**
 * Four frosted apples, and in one of them a worm keeps Christmas. Rub the frost off: smoke rises from an ant's, and it
 * knows where the worm lives.
 */
import { type Node, node, wait } from '../../engine/index.ts';
import { HolidayScene } from './frame/ClickEvent.ts';
import { onLift } from './kit/gestures.ts';
import { hops, on } from './kit/motions.ts';

/** How far a finger must rub an apple, in units. */
const RUB = 100;

export class kwibo_vut_level1251 extends HolidayScene {
  /** Apples in pairs of the same place and name, but for the last figure: 2 is the frosted one, 1 what is under the frost. */
  appleRoot = node();
  /** Where somebody lives. */
  apple41 = node();

  override onLoad(): void {
    super.onLoad();
    for (const apple of this.appleRoot.children) this.rubbable(apple);
  }

  private rubbable(apple: Node): void {
    let rubbed = 0;
    apple.on('touch-move', ({ delta: { x, y } }) => {
      if (!this.open) return;
      rubbed += Math.abs(x) + Math.abs(y);
      if (rubbed <= RUB) return;
      rubbed = 0;
      this.turn(apple);
    });
    const lift = () => {
      if (this.open && rubbed < this.tap) this.refuse({ target: apple });
      else if (this.open && rubbed) this.node.run(this.say(apple, '手别停！'));
      rubbed = 0;
    };
    onLift(apple, lift);
  }

  private turn(apple: Node): void {
    const pair = apple.name.slice(0, -1);
    this.click();
    for (const other of this.appleRoot.children) if (other.name.startsWith(pair)) other.active = other !== apple;
    if (!this.apple41.active) {
      for (const other of this.appleRoot.children)
        if (other.active && other.name === `${pair}1`) this.react({ target: other });
      return;
    }
    this.solve(wait(0.3), on(this.apple41, hops(2, 50, 0.1, this.click)), wait(0.1));
  }
}
