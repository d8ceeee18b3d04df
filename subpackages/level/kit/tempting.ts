/** A scene in which the item that offers a film can be dragged, like the decoys around it, and helps nobody there. */
import type { Node } from '../../../engine/index.ts';
import { ClickScene } from '../frame/ClickEvent.ts';
import { offersVideo } from './video.ts';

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
