/** A bee sits on top of a cane and dares not come down. Lay the five fallen leaves on the cane, as the rungs of a ladder. */
import { moveTo, type Node, node, nodes, rotateTo, vec, wait } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { isTap, onLift } from './kit/gestures.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';

/** How far to the side of the bee's own leaf another may lie, in units. */
const ASIDE = 50;
/** How high above a leaf the bee stands on it, and in how many seconds it gets from one to the next. */
const STAND = 86;
const STEP = 0.14;
/** Where it lands when it jumps off the last leaf. */
const LANDING = vec(220, -324);

export class kwibo_vut_level4 extends Level {
  /** The leaf on which the bee sits, then those that can be moved. */
  leafNode = nodes(6);
  beeNode = node();

  override onLoad(): void {
    const [top, ...fallen] = this.leafNode;
    const aside = (leaf: Node) => Math.abs(leaf.x - top.x);
    const missing = () => fallen.filter(leaf => aside(leaf) > ASIDE).length;
    this.goal(
      () => missing() === 0,
      () => {
        for (const leaf of fallen) leaf.get(kwibo_vut_TouchDragger)?.stopMove();
      },
    );
    for (const leaf of fallen) {
      const { angle: strewn } = leaf;
      leaf.on('touch-start', () => leaf.toFront());
      // What lies on the cane is level, as a rung should be.
      this.poll(0.1, () => {
        const angle = aside(leaf) > ASIDE ? strewn : top.angle;
        if (leaf.angle !== angle && !leaf.isMoving) leaf.run(rotateTo(0.15, angle));
      });
      const advice = () => (aside(leaf) > ASIDE ? '歪了！\n踩不着！' : `还差${missing()}级！`);
      onLift(leaf, touch => {
        if (this.solved || !missing()) return;
        const isPoked = isTap(touch) && aside(leaf) > ASIDE;
        this.node.run(this.say(this.beeNode, isPoked ? '别戳，\n递过来呀！' : advice()));
      });
    }
  }

  /** However the leaves lie, the bee goes down from one to the next. */
  protected override ending(): void {
    super.ending();
    const rungs = this.leafNode.slice(1).sort((a, b) => b.y - a.y);
    const steps = rungs.map(({ x, y }) => moveTo(STEP, vec(x, y + STAND)));
    this.beeNode.run(wait(0.2), ...steps, moveTo(0.25, LANDING));
  }
}
