/** A bee sits on top of a cane and dares not come down. Lay the five fallen leaves on the cane, as the rungs of a ladder. */
import { ease, moveTo, type Node, node, nodes, rotateTo, together, vec } from '../../engine/index.ts';
import { Level } from './frame/Level.ts';
import { onLift } from './kit/gestures.ts';
import { kwibo_vut_TouchDragger } from './kit/kwibo_vut_TouchDragger.ts';

/** How far to the side of the bee's own leaf another may lie, in units. */
const ASIDE = 50;
/** A leaf that is let go no further from the cane slips onto it, to the nearest free rung. */
const REACH = 110;
const RUNGS = [65, -30, -125, -220, -315];

export class kwibo_vut_level4 extends Level {
  /** The leaf on which the bee sits, then those that can be moved. */
  leafNode = nodes(6);
  beeNode = node();
  private rungs = 0;

  override onLoad(): void {
    const [top, ...fallen] = this.leafNode;
    const laid = () => fallen.filter(leaf => Math.abs(leaf.x - top.x) <= ASIDE);
    this.goal(
      () => laid().length === fallen.length,
      () => {
        for (const [i, leaf] of [...fallen].sort((a, b) => b.y - a.y).entries()) {
          leaf.get(kwibo_vut_TouchDragger)?.stopMove();
          leaf.run(toRung(top, RUNGS[i]));
        }
      },
    );
    this.poll(0.1, () => this.count(laid().length, fallen.length));
    for (const leaf of fallen)
      onLift(leaf, () => {
        if (this.solved || Math.abs(leaf.x - top.x) > REACH) return;
        const others = laid().filter(other => other !== leaf);
        leaf.run(toRung(top, freeRung(leaf, others)));
      });
  }

  /** The bee counts along. */
  private count(rungs: number, needed: number): void {
    if (rungs > this.rungs && !this.solved) this.node.run(this.say(this.beeNode, `还差${needed - rungs}级！`));
    this.rungs = rungs;
  }
}

/** A leaf becomes a rung, level like the one at the top. */
const toRung = ({ x, angle }: Node, rung: number) =>
  together(moveTo(0.2, vec(x, rung), ease.out), rotateTo(0.2, angle));

/** The height of the rung next to a leaf on which no other lies. */
function freeRung({ y }: Node, others: Node[]): number {
  const free = RUNGS.filter(rung => others.every(other => Math.abs(other.y - rung) > 1));
  return free.reduce((best, rung) => (Math.abs(rung - y) < Math.abs(best - y) ? rung : best));
}
