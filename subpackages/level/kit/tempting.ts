/** A scene with things that only tempt: whether one taps them or brings them to somebody, they are wrong. */
import { maybeNodes, type Node } from '../../../engine/index.ts';
import { ClickScene } from '../frame/ClickEvent.ts';
import { offersVideo } from './video.ts';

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

/** A scene in which the item that offers a film can be dragged, like the decoys around it, and helps nobody there. */
export class FilmDecoy extends ClickScene {
  protected override miss(piece: Node): void {
    if (piece !== this.videoItem || !offersVideo()) {
      super.miss(piece);
      return;
    }
    this.offerVideo();
    this.sendHome(piece);
  }
}
