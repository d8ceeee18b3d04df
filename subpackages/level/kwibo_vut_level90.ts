/** A toy zebra has lost its price tag, but a patch of its stripes is a bar code with the price beneath: 68. */
import { moveBy, node, show, vec } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';
import { on } from './kit/motions.ts';

export class kwibo_vut_level90 extends Counter {
  override number = '68';
  /** A ring round it. */
  redCircleNode = node();
  zebraNode = node();
  /** The red line that reads the bar code. */
  beamNode = node();

  protected override solve(): void {
    this.play(this.btnAudio);
    this.ringRound(this.redCircleNode);
    this.node.run(on(this.beamNode, show(), moveBy(0.7, vec(80, 0))), this.say(this.zebraNode, '嘀！'));
  }

  /** The receipt comes out while the tick is already there. */
  protected override ending(): number {
    super.ending();
    return 0;
  }
}
