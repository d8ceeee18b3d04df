/** Six leaves: five have fallen, one still hangs on its twig. Line the fallen ones up beneath it. */
import { ease, nodes, rotateTo } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';

/** How far to the side of the hanging leaf another may lie, in units. */
const ASIDE = 50;

export class kwibo_vut_level4 extends Level {
  /** The leaf on the twig, then those that can be moved. */
  leafNode = nodes(6);

  override onLoad(): void {
    const [hanging, ...fallen] = this.leafNode;
    this.goal(
      () => fallen.every(leaf => Math.abs(leaf.x - hanging.x) <= ASIDE),
      () => {
        for (const leaf of fallen) {
          leaf.get(kwibo_vut_TouchDragger)?.stopMove();
          leaf.run(rotateTo(0.4, hanging.angle, ease.backOut));
        }
      },
    );
  }
}
