/** A book that tells how to open it, inside. Two fingers have been at its cover before: put yours there and lift them. */
import { node, touches, vec } from '../../engine/index.ts';
import { TwoHanded } from './kit/twoHanded.ts';

export class kwibo_vut_level312 extends TwoHanded {
  override rightAt = vec(25, -30);
  bookSprite = node();
  shutNode = node();
  openNode = node();

  override onLoad(): void {
    super.onLoad();
    const { bookSprite: book } = this;
    this.openable(book);
    // Fingers that only lie there learn what is missing.
    this.poll(1, () => {
      if (touches.count > 1 && !this.solved) this.node.run(this.say(book, this.finished ? '松手！' : '动一动！', 0.7));
    });
  }

  protected override succeed(): void {
    this.shutNode.active = false;
    this.openNode.active = true;
    this.showRightOn(this.bookSprite);
  }
}
