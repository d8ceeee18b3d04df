/** Trouble, in letters as wide as the screen. Whoever is called makes it bigger: pinch it until it is a trifle. */
import { node, vec } from '../../engine/index.ts';
import { TwoHanded } from './kit/twoHanded.ts';

/** Limits of the trouble's size, and the size from which on it is none. */
const LEAST = 0.5;
const MOST = 1;
const TRIFLE = 0.6;

export class kwibo_vut_level334 extends TwoHanded {
  override hold = 1;
  override rightOn = 'thing' as const;
  override rightAt = vec(25, -75);
  /** Takes the fingers; its first child is what they make larger and smaller. */
  bookNode = node();

  override onLoad(): void {
    super.onLoad();
    const { bookNode: book } = this;
    const [trouble] = book.children;
    this.openable(book, ratio => {
      if (this.solved) return;
      trouble.scale = Math.min(MOST, Math.max(LEAST, trouble.scale * ratio));
      this.finished = trouble.scale <= TRIFLE;
    });
  }
}
