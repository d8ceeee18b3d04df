/** 5+5=545 lacks one stroke: it makes a 4 of the plus, or strikes out the equals sign. Whoever has the other idea adds it. */
import { call, type Node, node, pic, wait } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { hops, on, reveal } from './kit/motions.ts';

/** Way of the finger that is a stroke, in units. */
const STROKE = 50;
/** Seconds for which the sum is right. */
const RIGHT = 1.6;

export class kwibo_vut_level285 extends ClickEvent {
  /** The figures, and in front of them the two signs. */
  touchNodeWrong = node();
  touchNodeRight1 = node();
  touchNodeRight2 = node();
  stroke1 = node();
  stroke2 = node();
  /** He would correct the plus, she the equals sign. */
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

  /** Now it is right, until the other one puts it right as well. */
  protected override ending(): void {
    const [other, stroke] = this.stroke1.active ? [this.customer, this.stroke2] : [this.seller, this.stroke1];
    this.node.run(
      wait(RIGHT),
      on(other, hops(1, 60, 0.15)),
      reveal(stroke),
      call(() => {
        for (const person of [this.seller, this.customer])
          person.find('face')!.pic = pic('noto:face-with-open-eyes-and-hand-over-mouth');
      }),
      this.say(other, '又错了！', 2),
    );
    super.ending();
  }
}
