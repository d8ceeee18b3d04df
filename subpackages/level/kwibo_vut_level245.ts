/**
 * A long queue for the women, none for the men. Two panels in the men's sign hide the hem of a skirt: push them apart, and
 * the queue is shorter.
 */
import { type Node, node } from '../../engine/index.ts';
import { Choice } from './kit/choice.ts';
import { onLift } from './kit/gestures.ts';

/** From where to where the panels slide, and how near their end is there. */
const LEFT = { from: -178, to: -103, end: -178 };
const RIGHT = { from: 123.4, to: 198.4, end: 198.4 };
const THERE = 2;

export class kwibo_vut_level245 extends Choice {
  btn1 = node();
  btn2 = node();

  override onLoad(): void {
    const panels: [Node, typeof LEFT][] = [
      [this.btn1, LEFT],
      [this.btn2, RIGHT],
    ];
    const open = () => panels.filter(([panel, { end }]) => Math.abs(panel.x - end) < THERE);
    for (const [panel, { from, to }] of panels) {
      panel.yields = true;
      panel.on('touch-move', ({ delta }) => {
        if (!this.solved) panel.x = Math.min(to, Math.max(from, panel.x + delta.x));
      });
      const lift = () => this.solved || open().length === 2 || this.refused(panel);
      onLift(panel, lift);
    }
    this.goal(
      () => open().length === 2,
      () => {},
      0.3,
    );
  }
}
