/** Someone knocks at a dark window. No lamp helps, as it is frosted: scratch the frost off and look. */
import { node, vec } from '../../engine/index.ts';
import { TouchSetup } from './frame/TouchSetup.ts';
import { scratchOff } from './kit/rub.ts';

/** Half the breadth of a scratch. */
const RADIUS = 15;
/** Units that must be scratched over the guest, over all strokes. */
const ENOUGH = 100;

export class kwibo_vut_level302 extends TouchSetup {
  override rightAt = vec(40, -360);
  /** The frost, on a pane that takes the touches. */
  mask = node();
  /** Where the guest stands. */
  pointNode = node();

  override onLoad(): void {
    super.onLoad();
    const pane = this.mask.parent!;
    const scratch = scratchOff(this.mask, RADIUS);
    let scratched = 0;
    this.setUpTouch(pane, 2, {
      moved: ({ location, delta }) => {
        scratch(location.minus(delta), location);
        const { x, y } = this.pointNode.parent!.pointFromWorld(location).minus(this.pointNode.position);
        const { width, height } = this.pointNode;
        if (Math.abs(x) >= width / 2 + RADIUS || Math.abs(y) >= height / 2 + RADIUS) return;
        scratched += delta.length;
        if (scratched > ENOUGH) this.win();
      },
    });
  }

  protected override succeed(): void {
    this.mask.active = false;
    this.showRightOn();
  }
}
