/**
 * A wall clock runs too fast, a digital one behind it is wrong too. What counts is the phone's own clock. The wall clock
 * says it is always right, and its nose grows.
 */
import {
  call,
  device,
  labels,
  moveBy,
  moveTo,
  type Node,
  node,
  nodes,
  randomInt,
  rotateBy,
  rotateTo,
  together,
  vec,
  wait,
} from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';
import { onLift, onSwipe } from './kit/gestures.ts';
import { rightMark, wrongMark } from './kit/marks.ts';

/** Degrees that the minute hand turns in a second. */
const HASTE = 10;
/** The hours between which the sun stands in the window. */
const SUNRISE = 6;
const SUNSET = 18;

/** How much longer a lie makes the nose, in units, and how long the last one makes it. */
const LIE = 60;
const WHOPPER = 400;

const twoDigits = (n: number) => String(n).padStart(2, '0');

export class kwibo_vut_level30 extends SingleLock {
  sunNode = node();
  moonNode = node();
  /** The time that the player enters, digit by digit. */
  timeLabel = labels(4);
  /** The wall clock with its hour and minute hand. */
  clockNode1 = node();
  clock1HandNode = nodes(2);
  noseNode = node();
  noseTip = node();
  /** The digital clock behind it. */
  clockNode2 = node();
  clock2TimeLabel = labels(2);
  override rightNode = rightMark(level => level.node.find('okBtn'));
  override wrongNode = wrongMark(level => level.node.find('countBox')!);
  dial24 = node();
  private entered = 0;
  private home = vec();
  private noseLength = 0;
  private startHour = randomInt(12);
  /** What the digital clock shows, in minutes since midnight. */
  private shown = randomInt(24 * 60);

  override onLoad(): void {
    this.home = this.clockNode1.position;
    this.noseLength = this.noseNode.width;
    this.showDigits();
    let pulled = false;
    onSwipe(
      this.clockNode1,
      way => {
        pulled = way === 'up' || way === 'down';
        if (!pulled) this.throwAway(way === 'left' ? -1 : 1);
      },
      () => !this.solved && !this.clockNode1.isMoving,
    );
    onLift(this.clockNode1, () => {
      if (this.clockNode1.isMoving || this.solved) return;
      // Up and down it does not go, but it tells which way it would.
      if (pulled) this.node.run(this.say(this.clockNode1, '上下没路，\n别推我旁边！'));
      else this.react({ target: this.clockNode1 });
      pulled = false;
    });
    onLift(this.clockNode2, () => this.react({ target: this.clockNode2 }));
    const hour = device.now().getHours();
    this.showSky(hour >= SUNRISE && hour < SUNSET);
    this.node.run(
      wait(0.4),
      this.say(this.clockNode1, '看我！我最准！', 2),
      call(() => this.lie()),
    );
  }

  override update(dt: number): void {
    super.update(dt);
    this.noseNode.width += (this.noseLength - this.noseNode.width) * Math.min(1, dt * 10);
    this.noseTip.x = -this.noseNode.width;
    const [hour, minute] = this.clock1HandNode;
    if (this.solved || !this.clockNode1.active) return;
    minute.angle += HASTE * dt;
    hour.angle = this.startHour * 30 + minute.angle / 12;
  }

  private lie(): void {
    this.noseLength += LIE;
  }

  private throwAway(side: number): void {
    this.clockNode1.run(
      moveBy(0.5, vec(1000 * side, 0)),
      call(() => {
        if (this.solved) return;
        this.clockNode1.active = false;
        this.node.run(this.say(this.clockNode2, '它不准，我准！', 1.4));
        this.poll(1, () => {
          if (this.solved) return;
          this.shown = (this.shown + 1) % (24 * 60);
          this.showDigits();
        });
      }),
    );
  }

  private showDigits(): void {
    this.clock2TimeLabel[0].text = twoDigits(Math.floor(this.shown / 60));
    this.clock2TimeLabel[1].text = twoDigits(this.shown % 60);
  }

  onSunBtn(): void {
    this.turnDay(false);
    this.node.run(this.say(this.moonNode, '这么早叫我？'));
  }

  onMoonBtn(): void {
    this.turnDay(true);
    this.node.run(this.say(this.sunNode, '又要加班？'));
  }

  private turnDay(day: boolean): void {
    this.play(this.btnAudio);
    this.showSky(day);
  }

  private showSky(day: boolean): void {
    this.sunNode.active = day;
    this.moonNode.active = !day;
  }

  onNumBtn(_event: unknown, digit: string): void {
    if (!this.open || this.entered === this.timeLabel.length) return;
    this.play(this.btnAudio);
    this.timeLabel[this.entered].text = digit;
    this.timeLabel[this.entered++].node.active = true;
  }

  onClearBtn(): void {
    if (!this.open) return;
    this.play(this.btnAudio);
    this.clear();
  }

  private clear(): void {
    this.entered = 0;
    for (const { node } of this.timeLabel) node.active = false;
  }

  protected override isRight(): boolean {
    const now = device.now();
    const typed = this.timeLabel.map(digit => digit.text).join('');
    return this.entered === 4 && typed === twoDigits(now.getHours()) + twoDigits(now.getMinutes());
  }

  /** What is amiss with a time that is right in another way: a nought, half a day, or a minute that has just passed. */
  private get nearly(): string | undefined {
    const now = device.now();
    const { entered } = this;
    const typed = this.timeLabel
      .slice(0, entered)
      .map(digit => digit.text)
      .join('')
      .padStart(4, '0');
    const reads = (hour: number, minute = now.getMinutes()) => typed === twoDigits(hour) + twoDigits(minute);
    if (reads(now.getHours())) return '前面补个0！';
    if (reads(now.getHours() % 12) || reads(now.getHours() % 12 || 12)) return '看我！24小时制！';
    const before = new Date(now.getTime() - 60000);
    return reads(before.getHours(), before.getMinutes()) ? '刚过了一分钟！' : undefined;
  }

  /** The clock in front; the digital one comes to light when the other is gone. */
  private get clock(): Node {
    return this.clockNode1.active ? this.clockNode1 : this.clockNode2;
  }

  protected override refuse(): void {
    const { nearly } = this;
    this.clear();
    if (nearly) this.node.run(this.say(this.dial24, nearly));
    else {
      this.lie();
      this.node.run(this.say(this.clock, '你真信我？'));
    }
    super.refuse();
  }

  /** The wall clock hurriedly sets itself by the player, and has always been right: the nose reaches to the sky. */
  protected override ending(): void {
    const now = device.now();
    const [hour, minute] = this.clock1HandNode;
    const words = this.clockNode1.active ? '我一直很准！' : '我又回来了！\n我一直很准！';
    this.clockNode1.active = true;
    this.clockNode2.active = false;
    this.clockNode1.run(moveTo(0.3, this.home));
    minute.run(rotateTo(0.3, now.getMinutes() * 6));
    hour.run(rotateTo(0.3, (now.getHours() % 12) * 30 + now.getMinutes() / 2));
    this.node.run(
      wait(0.4),
      this.say(this.clockNode1, words, 2),
      call(() => {
        this.noseLength = WHOPPER;
      }),
      wait(0.2),
      call(() => {
        for (const sky of [this.sunNode, this.moonNode])
          sky.run(together(moveBy(0.1, vec(-14, 8)), rotateBy(0.1, -20)));
      }),
    );
    super.ending();
  }
}
