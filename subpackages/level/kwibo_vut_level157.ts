/**
 * A heart for his mother and an empty torch by candlelight, but what he means hangs on the dark wall: switch on the light,
 * and a heart shines.
 */
import { call, node, part, repeat, Sprite, type TouchEvent, wait } from '../../engine/index.ts';
import { FlagLock } from './frame/FlagLock.ts';
import { wrongMarks } from './kit/marks.ts';
import { emerge, reveal } from './kit/motions.ts';

/** Share of the lights that comes on with each step, and the seconds between two steps. */
const STEP = { share: 0.02, seconds: 0.05, count: 50 };

export class kwibo_vut_level157 extends FlagLock {
  override quakes = false;
  override wrongNode = wrongMarks<kwibo_vut_level157>(level => ['btn1', 'btn2'].map(name => level.node.find(name)!));
  lightNode = node();
  /** The heart, dark and lit. */
  star = node();
  star2 = part(Sprite);

  override onBtn(): void {
    if (this.solved) return;
    this.solved = true;
    // The heart hangs on the wire.
    this.giveClue();
    this.play(this.rightAudio);
    const more = call(() => {
      this.star2.fill = { kind: 'radial', amount: this.star2.fill!.amount + STEP.share };
    });
    this.node.run(emerge(this.lightNode, 0.3), wait(1), more);
    this.node.run(
      reveal(this.star, this.star2.node),
      repeat(STEP.count, more, wait(STEP.seconds)),
      call(() => this.showRight()),
    );
  }

  onBtn1(event: TouchEvent, code: string): void {
    if (!this.solved) this.refuse(+code, event);
  }

  /** What else can be touched answers, and is no answer. */
  onPoke({ target }: TouchEvent): void {
    if (!this.solved) this.refused(target);
  }
}
