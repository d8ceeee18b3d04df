/**
 * Who has drunk the troll's tea? Nobody is guilty without evidence: a camera hangs on the wall, and its cable runs out of
 * the picture. Push the shop to the left to see the screen there, and tap whom it shows.
 */
import { moveTo, node, vec, view } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { pannable } from './kit/pan.ts';
import { bounded } from './kit/ways.ts';

export class kwibo_vut_level876 extends StateMachine {
  override way = bounded;
  touchNode = node();
  /** The tea shop, wider than what can be seen of it. */
  content = node();
  heroNode = node();
  /** The screen has been in view. */
  private isProven = false;

  override onLoad(): void {
    super.onLoad();
    const { touchNode, content } = this;
    pannable(touchNode, content, {
      left: -view.width / 4,
      right: 0,
      while: () => this.open,
      moved: () => {
        if (content.x < -view.width / 8) this.isProven = true;
      },
    });
  }

  onClickHero(): void {
    this.click();
    if (!this.open) return;
    if (!this.isProven) {
      this.refuse({ target: this.heroNode }, 'thing');
      return;
    }
    // Back to the troll, who gets two new cups.
    this.content.run(moveTo(0.3, vec()));
    this.solve();
  }
}
