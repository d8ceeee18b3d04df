/** A man has had garlic, and his breath makes a flower droop. Wipe the green cloud away: it comes home, with his hair. */
import { node, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { wipe } from './kit/rub.ts';

export class kwibo_vut_level405 extends TouchSetup {
  /** The cloud, in a holder of its own. */
  pointNode = node();

  override onLoad(): void {
    super.onLoad();
    const { pointNode } = this;
    this.rightAt = pointNode.parent!.position.plus(vec(40, -210));
    this.setUpTouch(pointNode, 2, {
      moved: ({ location }) => wipe(pointNode, location, 3, 30) && this.win(),
      lifted: tapped => (tapped ? this.onBtn({ target: pointNode }, 2) : this.react({ target: pointNode.parent })),
    });
  }
}
