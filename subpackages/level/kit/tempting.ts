/** A scene with things that only tempt: whether one taps them or brings them to somebody, they are wrong. */
import { maybeNodes } from '../../../engine/index.ts';
import { ClickScene } from '../frame/ClickEvent.ts';

export class Tempting extends ClickScene {
  tempting = maybeNodes();

  override onLoad(): void {
    super.onLoad();
    for (const thing of this.tempting)
      this.draggable(thing, (tapped, { location }) => {
        if (tapped) this.onWrong({ target: thing, location });
        else this.miss(thing);
      });
  }
}
