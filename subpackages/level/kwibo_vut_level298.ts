/** Monday morning. Push Monday out of the picture, and it goes; but somebody else has been waiting outside. */
import { moveBy, moveTo, node, vec, view } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { band } from './kit/ways.ts';

export class kwibo_vut_level298 extends TouchSetup {
  override hold = 1.5;
  /** Monday, who darkens the day. */
  sunNode = node();
  tuesday = node();
  door = node();

  override onLoad(): void {
    super.onLoad();
    const { sunNode, door } = this;
    // The way out is where the picture ends, however wide the screen.
    door.x = view.width / 2 - 70;
    this.setUpTouch(sunNode, 2, {
      way: band(),
      moved: () => {
        // No finger leaves the screen, so it is enough to push Monday against its edge.
        if (Math.abs(sunNode.x) < (view.width - sunNode.width) / 2) return;
        this.finished = true;
        this.moving = false;
      },
      // Monday goes when the finger lets go of it.
      lifted: tapped => (tapped || this.finished) && this.onBtn({ target: sunNode }, 2),
    });
  }

  protected override succeed(): void {
    const { sunNode, tuesday } = this;
    const away = vec(Math.sign(sunNode.x) * view.width);
    const place = tuesday.position;
    sunNode.run(moveBy(0.4, away));
    tuesday.position = place.minus(away);
    tuesday.active = true;
    tuesday.run(moveTo(0.7, place));
    this.showRightOn();
  }
}
