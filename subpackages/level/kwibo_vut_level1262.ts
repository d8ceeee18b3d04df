/** A flat without a chimney, and Father Christmas outside. But there is hot pot for supper, and a hot pot has a chimney. */
import { moveBy, moveTo, node, scaleTo, together, vec, wait } from '../../engine/index.ts';
import { Dialogue } from './frame/Dialogue.ts';
import { on, swap } from './kit/motions.ts';
import { meet } from './kit/places.ts';

export class kwibo_vut_level1262 extends Dialogue {
  scale = 'kwibo_vut_whoosh';
  override clicks = true;
  /** He, his boots, and he on his way down. */
  m4 = node();
  m2 = node();
  m1 = node();
  /** The chimney, and the pot below it. */
  m3 = node();

  override onLoad(): void {
    super.onLoad();
    this.draggable(this.m4);
  }

  protected override dropped(): void {
    const { m1: small, m4: visitor } = this;
    if (!meet(this.m2, this.m3)) {
      this.miss(visitor);
      return;
    }
    const mouth = visitor.parent!.placeOf(small);
    this.solve(
      this.sound(this.scale),
      on(visitor, together(scaleTo(0.2, 0.4), moveTo(0.2, mouth))),
      swap(visitor, small),
      on(small, moveBy(0.6, vec(0, -200))),
      wait(0.3),
    );
  }
}
