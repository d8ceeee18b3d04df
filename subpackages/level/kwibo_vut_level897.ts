/**
 * Three young ladies in the street, and each says that she always stays at home. Push the street to the left: she who does
 * sits in the house next door.
 */
import { node, nodes, settle, vec, view } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { directionOf, growsPressed } from './kit/gestures.ts';
import { Pages } from './kit/pages.ts';

export class kwibo_vut_level897 extends TouchSetup {
  override rightOn = 'thing' as const;
  override right = 99;
  override finished = true;
  override rightAt = vec(75, -300);
  /** The street and the room, side by side. */
  contentArr = nodes(2);
  /** What hears the swipes. */
  bagArray = nodes();
  /** Where the house next door begins. */
  doorstep = node();

  /** Testers have to find her themselves. */
  protected override shortcut(): void {}

  override onLoad(): void {
    super.onLoad();
    const pages = new Pages(this.contentArr);
    this.fit(() => {
      pages.fit();
      for (const surface of this.bagArray) surface.width = view.width;
    });
    for (const surface of this.bagArray) {
      surface.takesOver = true;
      growsPressed(surface, surface, () => !this.solved && !pages.turning);
      this.setUpTouch(surface, 1, {
        lifted: (_, event) => {
          if (this.solved) return;
          // Whoever pushes the street the wrong way is looking for the house.
          if (!pages.now && directionOf(event) === 'right') this.react({ target: this.doorstep });
          pages.swipe(event);
        },
      });
    }
    for (const scene of this.contentArr) settle(scene);
  }
}
