/**
 * A toy zebra has lost its price tag; the one below it belongs to a pony. Whatever is tapped gets scanned, and a patch of
 * the stripes is a bar code: 68. The scanner then reads off all the other stripes, too.
 */
import { label, moveBy, type Node, node, show, vec } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';
import { on } from './kit/motions.ts';

/** What the scanner reads from each thing; a whole zebra is too much for it. */
const READ: Record<string, string> = {
  bear: '55元',
  tag: '55元',
  lost: '小马99元',
  code: '68元',
  scanner: '别搬，点货',
  zebra: '嘀嘀嘀嘀？',
};

export class kwibo_vut_level90 extends Counter {
  override number = '68';
  /** A ring round it. */
  redCircleNode = node();
  /** The red line that reads the bar code. */
  beamNode = node();

  /** The scanner's display. */
  screen = label();

  override react({ target }: { target?: Node }): void {
    if (this.solved) return;
    this.screen.text = READ[target?.name ?? ''] ?? this.screen.text;
    super.react({ target });
  }

  /** To whoever has not tried it yet, the display says what it is for. */
  protected override clueComes(): void {
    if (!Object.values(READ).includes(this.screen.text)) this.screen.text = '点货查价';
  }

  protected override solve(): void {
    this.play(this.btnAudio);
    this.ringRound(this.redCircleNode);
    this.node.run(on(this.beamNode, show(), moveBy(0.9, vec(300, 0))));
  }
}
