/**
 * 2+8=248 lacks one stroke: it makes a 4 of the plus, or strikes out the equals sign. Then the seller wants his money, and
 * she hers.
 */
import { call, moveBy, type Node, node, pic, rotateTo, together, vec, wait } from '../../engine/index.ts';
import { ClickEvent } from './frame/ClickEvent.ts';
import { reveal } from './kit/motions.ts';

/** Way of the finger that is a stroke, in units. */
const STROKE = 50;
/** Where he lies once he has fainted, seen from where he stood. */
const FAINT = vec(-50, -95);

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

  /** He names his price, and she hers: it is the stall's rent that she has come for. */
  protected override ending(): void {
    const { seller, customer } = this;
    const [hers, his] = [customer, seller].map(person => person.find('face')!);
    const isDear = this.stroke1.active;
    his.pic = pic(isDear ? 'noto:money-mouth-face' : 'noto:grinning-face-with-sweat');
    this.node.run(
      wait(0.3),
      this.say(seller, isDear ? '对！付248！' : '那……28元？', 0.9),
      wait(1.3),
      call(() => {
        hers.pic = pic('noto:money-mouth-face');
        his.pic = pic('noto:face-with-spiral-eyes');
        seller.run(wait(0.3), together(rotateTo(0.3, 84), moveBy(0.3, FAINT)));
      }),
      this.say(customer, '摊位费\n2480！', 2),
    );
    super.ending();
  }
}
