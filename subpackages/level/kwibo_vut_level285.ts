/**
 * 2+8=248 lacks one stroke: it makes a 4 of the plus, or strikes out the equals sign. Then the seller wants his money, and
 * she does a sum of her own.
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
      if (gone < this.tap) this.refuse({});
      gone = 0;
      isDrawing = false;
    });
  }

  /** He insists on his price. She adds two yuan, for the apple, and there stands what one calls a fool. */
  protected override ending(): void {
    const { seller, customer } = this;
    const [hers, his] = [customer, seller].map(person => person.find('face')!);
    his.pic = pic('noto:money-mouth-face');
    this.node.run(
      wait(0.2),
      this.say(seller, this.stroke1.active ? '对！付248！' : '那也收248！', 0.8),
      wait(0.7),
      call(() => {
        hers.pic = pic('noto:smirking-face');
        his.pic = pic('noto:flushed-face');
      }),
    );
    super.ending();
  }
}
