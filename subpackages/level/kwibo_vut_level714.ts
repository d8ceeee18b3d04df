/** A crowd in masks, and one of the white ones is a beard. Find who wears no mask. */
import { node } from '../../engine/index.ts';
import type { Answer } from './kit/marks.ts';
import { Spot } from './kit/spot.ts';

export class kwibo_vut_level714 extends Spot {
  crowd = node();

  /** The whole picture takes the touch; whoever stands under the finger answers to it. */
  protected override refuse({ target, location }: Answer): void {
    const guest = location && this.crowd.children.find(one => one.worldBox().contains(location));
    super.refuse({ target: guest ?? target, location });
  }
}
