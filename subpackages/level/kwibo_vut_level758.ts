/** A mermaid with a tummy ache, and her hot-water bottle has gone cold. Rub it warm. */
import { node } from '../../engine/index.ts';
import { StateMachine } from './frame/StateMachine.ts';
import { swap } from './kit/motions.ts';
import { shade } from './kit/rub.ts';

/** How far from its start the finger must be before it warms, in units, and what a move adds, of 255. */
const REACH = 50;
const STEP = 10;

export class kwibo_vut_level758 extends StateMachine {
  /** In pain, and well again. */
  mermaidNode1 = node();
  mermaidNode2 = node();
  /** The hot-water bottle, and the warmth that spreads over it. */
  touch = node();
  warmth = node();

  override onLoad(): void {
    super.onLoad();
    this.touch.on('touch-move', event => {
      if (this.open && shade(event, this.warmth, STEP, REACH)) this.solve(swap(this.mermaidNode1, this.mermaidNode2));
    });
  }
}
