/**
 * A long queue for the women, none for the men. The man on the sign keeps his arms down, and a skirt hidden behind them:
 * pull both arms out, and the queue is shorter.
 */
import { type Node, node, nodes } from '../../engine/index.ts';
import { Choice } from './kit/choice.ts';
import { onLift } from './kit/gestures.ts';

/** From where to where the panels slide that cover the skirt, and how near their end is there. */
const LEFT = { from: -178, to: -103, end: -178 };
const RIGHT = { from: 123.4, to: 198.4, end: 198.4 };
const THERE = 2;
/** Degrees that an arm turns for each unit that its panel slides. */
const TURN = 0.3;

export class kwibo_vut_level245 extends Choice {
  btn1 = node();
  btn2 = node();
  /** The first in the queue. */
  lady1 = node();
  armNode = nodes(2);

  override onLoad(): void {
    const panels: [Node, typeof LEFT][] = [
      [this.btn1, LEFT],
      [this.btn2, RIGHT],
    ];
    const open = () => panels.filter(([panel, { end }]) => Math.abs(panel.x - end) < THERE);
    panels.forEach(([panel, { from, to }], i) => {
      const home = panel.x;
      panel.yields = true;
      panel.on('touch-move', ({ delta }) => {
        if (this.solved) return;
        panel.x = Math.min(to, Math.max(from, panel.x + delta.x));
        this.armNode[i].angle = (home - panel.x) * TURN;
      });
      const lift = () => {
        if (this.solved || open().length === 2) return;
        if (open().length) this.node.run(this.say(this.lady1, '还有一只手！'));
        else this.refused(panel);
      };
      onLift(panel, lift);
    });
    this.goal(
      () => open().length === 2,
      () => {},
      0.3,
    );
  }
}
