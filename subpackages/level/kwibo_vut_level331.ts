/** Hot pot steams up your glasses while someone is at your bowl. Wipe them: grandmother only fills it up. */
import { forever, moveBy, node, vec } from '../../engine/index.ts';
import { RubOff } from './kit/rub.ts';

/** The way from the pot to the bowl. */
const WAY = vec(300);

export class kwibo_vut_level331 extends RubOff {
  override step = 3;
  override rightAt = vec(-10, -115);
  /** What can be seen through the steam. */
  shadowNode = node();

  override onLoad(): void {
    super.onLoad();
    this.shadowNode.run(forever(moveBy(0.9, WAY), moveBy(0.9, WAY.times(-1))));
  }

  protected override succeed(): void {
    this.showRightOn(this.pointNode.parent);
  }
}
