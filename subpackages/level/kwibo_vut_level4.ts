/** A bee sits on top of a cane and dares not come down. Lay the five fallen leaves on the cane, as the rungs of a ladder. */
import { ease, node, nodes, rotateTo } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';

/** How far to the side of the bee's own leaf another may lie, in units. */
const ASIDE = 50;

export class kwibo_vut_level4 extends Level {
  /** The leaf on which the bee sits, then those that can be moved. */
  leafNode = nodes(6);
  beeNode = node();
  private rungs = 0;

  override onLoad(): void {
    const [top, ...fallen] = this.leafNode;
    const onCane = () => fallen.filter(leaf => Math.abs(leaf.x - top.x) <= ASIDE).length;
    this.goal(
      () => onCane() === fallen.length,
      () => {
        for (const leaf of fallen) {
          leaf.get(kwibo_vut_TouchDragger)?.stopMove();
          leaf.run(rotateTo(0.4, top.angle, ease.backOut));
        }
      },
    );
    this.poll(0.1, () => this.count(onCane(), fallen.length));
  }

  /** The bee counts along. */
  private count(rungs: number, needed: number): void {
    if (rungs > this.rungs && !this.solved) this.node.run(this.say(this.beeNode, `还差${needed - rungs}级！`));
    this.rungs = rungs;
  }
}
