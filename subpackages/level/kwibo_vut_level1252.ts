/**
 * Father Christmas is worn out, and the calendar says the 24th. Swipe it on: Christmas is no holiday for him, his own
 * begins on the 26th.
 */
import { blink, call, label, node, wait } from '../../engine/index.ts';
import { HolidayScene } from './frame/ClickEvent.ts';
import { hops, on, sparkle, swap } from './kit/motions.ts';

const FIRST = 20;
const LAST = 30;
const HOLIDAY = 26;
/** How far a finger must go for one day, in units. */
const STEP = 50;

export class kwibo_vut_level1252 extends HolidayScene {
  boomAudio = 'kwibo_vut_gift';
  /** The sign that announces the holiday. */
  tip = node();
  /** He at work, and on holiday. */
  human1 = node();
  human2 = node();
  num1_lbl = label();
  touchNode = node();
  winParticle = node();

  override onLoad(): void {
    super.onLoad();
    let way = 0;
    const settle = (tapped: boolean) => {
      way = 0;
      if (tapped) this.react({ target: this.touchNode });
    };
    this.draggable(this.touchNode, settle, {
      way: (_to, from) => from,
      moved: ({ delta }) => {
        way += delta.y;
        if (Math.abs(way) <= STEP) return;
        this.turnDay(Math.sign(way));
        way = 0;
      },
    });
  }

  private turnDay(days: number): void {
    const day = Math.min(LAST, Math.max(FIRST, Number(this.num1_lbl.text) + days));
    this.click();
    this.num1_lbl.text = day;
    if (day === HOLIDAY) this.celebrate();
    else this.refused(undefined, `= ${day}`);
  }

  private celebrate(): void {
    const { human1, human2, tip } = this;
    this.solve(
      wait(0.5),
      swap(human1, [human2, tip]),
      call(() => tip.run(blink(2, 10))),
      this.sound(this.boomAudio),
      sparkle(this.winParticle),
      on(human2, hops(1, 50, 0.05), wait(0.55), hops(3, 50, 0.1, this.click)),
      wait(0.4),
    );
  }
}
