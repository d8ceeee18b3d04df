/** A bag that is too heavy, with no book in it but the one in its name. Drag that character out of the picture. */
import { jumpTo, vec } from '../../engine/index.ts';
import { PushedOut } from './kit/pushedOut.ts';
import { framed } from './kit/ways.ts';

export class kwibo_vut_level375 extends PushedOut {
  override rightAt = vec(178, 279);

  override onLoad(): void {
    super.onLoad();
    for (const thing of this.bagArray.slice(0, -1))
      this.setUpTouch(thing, 1, {
        way: framed(thing),
        slack: 0,
        lifted: tapped => this.putDown(thing, tapped),
      });
  }

  /** Whatever was taken out jumps back in. */
  protected override ending(): void {
    for (const thing of this.bagArray.slice(0, -1)) {
      const { at, order } = this.homes.get(thing)!;
      thing.siblingIndex = order;
      // What still hops would come down beside its place.
      thing.stopAll();
      thing.run(jumpTo(0.4, at, 120));
    }
    super.ending();
  }
}
