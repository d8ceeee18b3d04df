/** A book that tells how to open it, inside. Two fingers have been at its cover before: put yours there and lift them. */
import { node, vec } from '../../engine/index.ts';
import { TwoHanded } from './kit/twoHanded.ts';

export class kwibo_vut_level312 extends TwoHanded {
  override rightAt = vec(25, -30);
  bookSprite = node();
  shutNode = node();
  openNode = node();

  override onLoad(): void {
    super.onLoad();
    this.openable(this.bookSprite);
  }

  protected override succeed(): void {
    this.shutNode.active = false;
    this.openNode.active = true;
    this.showRightOn(this.bookSprite);
  }
}
