/** A bright day. Push the sun out of the picture, and it is night. */
import { fadeIn, moveBy, node, vec, view } from '../../engine/index.ts';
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
        // No finger leaves the screen, so it is enough to push the sun against its edge.
        if (Math.abs(sunNode.x) < (view.width - sunNode.width) / 2) return;
        this.finished = true;
        this.moving = false;
      },
      // The sun has set when the finger lets go of it.
      lifted: tapped => (tapped || this.finished) && this.onBtn({ target: sunNode }, 2),
    });
  }

  protected override succeed(): void {
    const { sunNode } = this;
    sunNode.run(moveBy(0.3, vec(Math.sign(sunNode.x) * sunNode.width)));
    this.nightNode.run(fadeIn(0.3));
    this.showRightOn();
  }
}
