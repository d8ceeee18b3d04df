/** Her purse is empty, and the magician does nothing without applause. Six quick taps on him are a clapping of hands. */
import {
  call,
  fadeIn,
  jumpTo,
  moveTo,
  node,
  pic,
  place,
  remove,
  repeat,
  rotateBy,
  scaleTo,
  sequence,
  together,
  vec,
  view,
  wait,
} from '../../engine/index.ts';
import { DropSetup } from './frame/TouchSetup.ts';
import { conceal, on, pulses, reveal, swap } from './kit/motions.ts';

/** So many claps he wants to hear, none later than so many seconds after the last. */
const CLAPS = 6;
const PAUSE = 0.5;
/** Banknotes, and seconds from one to the next. */
const NOTES = { count: 30, every: 0.1 };
/** Size of the hands at the first clap, and what each more adds. */
const HANDS = { size: 0.6, more: 0.2 };

export class kwibo_vut_level950 extends DropSetup {
  /** However little he has heard, he is never wrong to tap. */
  override sparesRight = true;
  override clicks = true;
  override videoItem = 2;
  override rightAt = vec(250, -200);
  /** Where the money goes, and what holds it on its way. */
  money = node();
  moneyBox = node();
  handsNode = node();
  ladyFace = node();
  gladFace = pic('noto:star-struck');
  /** Claps without a pause, and seconds since the last began. */
  private claps = 0;
  private since = 0;

  override onLoad(): void {
    super.onLoad();
    this.bagArray[0].on('touch-start', () => {
      this.since = 0;
    });
  }

  override update(dt: number): void {
    super.update(dt);
    this.since += dt;
    if (this.solved || this.moving || !this.claps || this.since <= PAUSE) return;
    const word = this.claps > 1 ? '就这？别停呀！' : '太慢了，没气氛……';
    this.claps = 0;
    this.handsNode.active = false;
    this.giveClue();
    this.node.run(this.say(this.bagArray[0], word));
  }

  protected override dropped(index: number, hits: number[]): boolean {
    if (index === 0) this.clap();
    return index > 0 && hits.length > 0;
  }

  private clap(): void {
    const { handsNode } = this;
    this.finished = ++this.claps >= CLAPS;
    // A single tap is no applause.
    handsNode.active = this.claps > 1;
    handsNode.scale = HANDS.size + HANDS.more * this.claps;
    handsNode.run(pulses(1, 0.06));
  }

  protected override succeed(): void {
    const { bagArray, homes, money, moneyBox, btnAudio, handsNode } = this;
    const [magician] = bagArray;
    const lady = bagArray.at(-1)!;
    const [leaving, , shopping] = lady.children;
    const { x, y } = lady.position;
    const edge = view.width / 2 + lady.width;
    const click = call(() => this.play(btnAudio));
    this.rightAt = vec(x, y).plus(this.rightAt);
    this.goHome(magician);
    this.node.run(this.say(magician, '掌声够了，变！', 3));
    const swing = magician.children[0].run(repeat(3, rotateBy(0.3, 30), rotateBy(0.5, -30)));
    for (let i = 0; i < NOTES.count; i++) {
      const note = moneyBox.add(money.copy());
      note.active = true;
      note.opacity = 0;
      note.position = homes.get(magician)!.at;
      note.run(
        wait(i * NOTES.every),
        click,
        together(fadeIn(0.05), rotateBy(0.2, 360), moveTo(0.2, money.position)),
        scaleTo(0.1, 0),
        remove(),
      );
    }
    this.node.run(
      wait((NOTES.count - 1) * NOTES.every + 0.3),
      conceal(handsNode),
      reveal(leaving),
      call(() => {
        swing.stop();
        this.ladyFace.pic = this.gladFace;
        this.node.run(repeat(12, wait(0.16), click));
      }),
      on(lady, jumpTo(1, vec(edge, y), 30, 6)),
      swap(leaving, shopping),
      on(lady, sequence(place(vec(-edge, y)), jumpTo(1, vec(0, y), 30, 6))),
      call(() => this.showRightOn()),
    );
  }
}
