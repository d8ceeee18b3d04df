/**
 * A pirate asks where his hook is. The one that lies about is from another door. The question mark in his speech bubble is
 * the hook: put it on his empty cuff.
 */
import { moveTo, node, wait } from '../../engine/index.ts';
import { ClickScene } from './frame/ClickEvent.ts';
import { on, swap } from './kit/motions.ts';
import { isNear } from './kit/places.ts';

export class kwibo_vut_level361 extends ClickScene {
  override hold = 1.5;
  /** The hook in his question, and the one on his cuff. */
  hook1 = node();
  hook2 = node();

  override onLoad(): void {
    super.onLoad();
    const { hook1, hook2, node: level } = this;
    this.draggable(hook1, (tapped, event) => {
      if (tapped) this.refuse(event);
      if (isNear(hook2, hook1, 100))
        this.solve(on(hook1, moveTo(0.1, level.placeOf(hook2))), swap(hook1, hook2), wait(0.5));
      else {
        this.react({ target: hook1 });
        this.sendHome(hook1);
      }
    });
  }
}
