/**
 * A scene with an item that offers a film, to be tapped. Where there is no film, it is dragged in vain like the decoys
 * around it.
 */
import { buttonOf, type Node } from '../../../engine/index.ts';
import { ClickScene, type Drag, type Judge } from '../frame/ClickEvent.ts';
import { offersVideo } from './video.ts';

export class FilmDecoy extends ClickScene {
  protected override draggable(piece: Node, dropped?: Judge, how?: Drag): void {
    if (piece === this.videoItem && offersVideo())
      buttonOf(piece).handlers.push({ component: this, handler: 'onWrong' });
    else super.draggable(piece, dropped, how);
  }
}
