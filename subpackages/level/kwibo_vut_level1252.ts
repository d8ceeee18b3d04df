/**
 * Father Christmas is worn out, and the calendar says the 24th. Swipe it on: Christmas is no holiday for him, his own
 * begins on the 26th, and his beard's as well.
 */
import {
  blink,
  call,
  label,
  moveBy,
  node,
  remove,
  rotateBy,
  scaleTo,
  together,
  vec,
  wait,
} from '../../engine/index.ts';
import { HolidayScene } from './frame/ClickEvent.ts';
import { hops, on, sparkle, swap } from './kit/motions.ts';

const FIRST = 20;
const LAST = 30;
const HOLIDAY = 26;
/** How far a finger must go for one day, in units. */
const STEP = 50;
/** Seconds for which each day is seen at least, however quick the finger. */
const SEEN = 0.3;

export class kwibo_vut_level1252 extends HolidayScene {
  boomAudio = 'kwibo_vut_gift';
  /** The sign that announces the holiday. */
  tip = node();
  /** He at work, and on holiday. */
  human1 = node();
  human2 = node();
  beach = node();
  beard = node();
  num1_lbl = label();
  touchNode = node();
  /** The leaves of days that are over, on top of the calendar. */
  leaves = node();
  leaf = node();
  /** When the last of them is gone. */
  private cleared = 0;
  winParticle = node();

  override onLoad(): void {
    super.onLoad();
    let way = 0;
    let turned = false;
    const settle = () => {
      if (!turned) this.react({ target: this.touchNode });
      way = 0;
      turned = false;
    };
    this.draggable(this.touchNode, settle, {
      way: (_to, from) => from,
      moved: ({ delta }) => {
        way += delta.y;
        if (Math.abs(way) <= STEP) return;
        this.turnDay(Math.sign(way));
        way = 0;
        turned = true;
      },
    });
  }

  private turnDay(days: number): void {
    const day = Math.min(LAST, Math.max(FIRST, Number(this.num1_lbl.text) + days));
    this.click();
    this.tearOff(this.num1_lbl.text);
    this.num1_lbl.text = day;
    if (day === HOLIDAY) this.celebrate();
    else this.refused(undefined, `= ${day}`);
  }

  /** A leaf flies off, after those that lie on it. */
  private tearOff(day: string): void {
    const leaf = this.leaves.add(this.leaf.copy(), 0);
    leaf.text = day;
    leaf.active = true;
    const turn = Math.max(this.cleared, this.time);
    this.cleared = turn + SEEN;
    leaf.run(
      wait(turn - this.time),
      together(moveBy(SEEN, vec(60, 330)), rotateBy(SEEN, 40), scaleTo(SEEN, 0.2)),
      remove(),
    );
  }

  private celebrate(): void {
    const { human1, human2, tip, beach, beard, decoys } = this;
    this.solve(
      wait(0.5),
      swap([human1, ...decoys], [beach, human2, tip]),
      this.say(beard, '我也放假！'),
      call(() => tip.run(blink(2, 10))),
      this.sound(this.boomAudio),
      sparkle(this.winParticle),
      on(human2, hops(1, 50, 0.05), wait(0.55), hops(3, 50, 0.1, this.click)),
      wait(0.4),
    );
  }
}
