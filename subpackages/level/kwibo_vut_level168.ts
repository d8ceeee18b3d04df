/** Red lines seem to bulge before the rays, and one is truly bent. But that is a snake, so no line is: 0. */
import { node, nodes } from '../../engine/index.ts';
import { TrapCounter } from './kit/counter.ts';

/** How near the ruler must lie to measure a line, in units. */
const NEAR = 80;

export class kwibo_vut_level168 extends TrapCounter {
  override number = '0';
  /** A plaything that judges nothing. */
  rulerNode = node();
  headNode = nodes(4);

  override onLoad(): void {
    this.rulerNode.on('touch-end', () => {
      const line = this.headNode.find(head => Math.abs(head.x - this.rulerNode.x) < NEAR);
      if (line && this.open) this.node.run(this.say(line, '立正！'));
    });
  }
}
