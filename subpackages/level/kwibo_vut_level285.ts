/**
 * 2+8=248 lacks one stroke: it makes a 4 of the plus, or strikes out the equals sign. Then the customer goes on,
 * with strokes before his prices.
 */
import { call, type Node, node, pic, wait } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { reveal } from './kit/motions.ts';

/** Way of the finger that is a stroke, in units. */
const STROKE = 50;

export class kwibo_vut_level285 extends ClickEvent {
  /** The figures, and in front of them the two signs. */
  touchNodeWrong = node();
  touchNodeRight1 = node();
  touchNodeRight2 = node();
  stroke1 = node();
  stroke2 = node();
  seller = node();
  customer = node();

  override onLoad(): void {
    super.onLoad();
    this.drawOn(this.touchNodeWrong, () => this.refuse({}));
    this.drawOn(this.touchNodeRight1, () => this.solve(reveal(this.stroke1)));
    this.drawOn(this.touchNodeRight2, () => this.solve(reveal(this.stroke2)));
  }

  /** What counts is where a stroke begins. */
  private drawOn(area: Node, drawn: () => void): void {
    let isDrawing = false;
    let gone = 0;
    area.on('touch-start', () => {
      isDrawing = this.open;
    });
    area.on('touch-move', event => {
      event.stop();
      if (!this.open || !isDrawing) return;
      gone += Math.abs(event.delta.x) + Math.abs(event.delta.y);
      if (gone < STROKE) return;
      gone = 0;
      isDrawing = false;
      drawn();
    });
    area.on('touch-end', () => {
      if (!this.open) return;
      if (gone < this.tap) {
        // A sign that was tapped has its own word beside the cross.
        this.refused(area);
        this.answered.add(this.node);
        this.refuse({});
      }
      gone = 0;
      isDrawing = false;
    });
  }

  /** She adds strokes of her own, to his prices: now he owes her money. */
  protected override ending(): void {
    const [hers, his] = [this.customer, this.seller].map(person => person.find('face')!);
    hers.pic = pic('noto:smirking-face');
    this.node.run(
      wait(0.7),
      call(() => {
        his.pic = pic('noto:face-screaming-in-fear');
      }),
    );
    super.ending();
  }
}
