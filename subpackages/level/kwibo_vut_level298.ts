/** The sun keeps a little owl awake. Push it out of the picture, and it is night. */
import { fadeIn, node, view } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { band } from './kit/ways.ts';

export class kwibo_vut_level298 extends TouchSetup {
  override hold = 1.5;
  sunNode = node();
  nightNode = node();

  override onLoad(): void {
    super.onLoad();
    const { sunNode } = this;
    this.setUpTouch(sunNode, 2, {
      way: band(),
      moved: () => {
        if (Math.abs(sunNode.x) < view.width / 2) return;
        this.finished = true;
        this.moving = false;
      },
      // The sun has set when the finger lets go of it.
      lifted: tapped => (tapped || this.finished) && this.onBtn({ target: sunNode }, 2),
    });
  }

  protected override succeed(): void {
    this.nightNode.run(fadeIn(0.3));
    this.showRightOn();
  }
}
