/** Everything goes into the box; what lies in it is packed. The last thing to pack hides behind the box: a snail. */
import { hide, moveTo, node, parts, rotateBy, scaleTo, together, vec } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { isTap, onLift } from './kit/gestures.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';
import { meet } from './kit/places.ts';

export class kwibo_vut_level45 extends Level {
  boxNode = node();
  itemNode = parts(kwibo_vut_TouchDragger, 5);

  override onLoad(): void {
    const loose = new Set(this.itemNode);
    const mouth = this.boxNode.position.plus(vec(0, 40));
    this.goal(() => this.itemNode.every(({ node }) => !node.active));
    for (const item of this.itemNode)
      onLift(item.node, touch => {
        if (this.isInBox(item)) return;
        if (isTap(touch)) this.react({ target: item.node });
        else if (meet(item.node, this.boxNode)) this.refused(undefined, '= beside');
      });
    for (const { node: item } of this.itemNode.slice(0, 4)) item.on('touch-start', () => item.toFront());
    // Pulled out from behind the box, the snail never gets lost there again.
    const { node: snail } = this.itemNode[4];
    snail.on('touch-move', () => {
      snail.zOrder = 1;
    });
    this.poll(0.1, () => {
      for (const item of loose) {
        if (item.getMoveState() || !this.isInBox(item)) continue;
        loose.delete(item);
        this.boxNode.run(scaleTo(0.1, 1.05), scaleTo(0.1, 1));
        item.node.run(together(moveTo(0.5, mouth), rotateBy(0.5, 360), scaleTo(0.5, 0.01)), hide());
      }
    });
  }

  /** On its edges an item still lies outside. */
  private isInBox({ node: item }: kwibo_vut_TouchDragger): boolean {
    const { x, y } = item.position.minus(this.boxNode.position);
    return Math.abs(x) < 130 && y > -40 && y < 120;
  }
}
