/**
 * A goldfish eats by a recipe full of numbers. Tap them in that order; soon one must know it by heart, but the fish asks
 * for each course, and grows.
 */
import { bus, madeNode, node, scaleTo, type TouchEvent } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';

const ORDER = ['1，', '8，', '15，', '3，', '5，', '80，', '18，', '6，'];
/** What the fish wants to know after each number; the question stands until the next one. */
const ASKS = ['几点开饭？', '吃几口？', '吃几分饱？', '下一顿几点？', '这顿吃几口？', '吃了几天？', '胖了几斤？'];
const PATIENCE = 60;
/** How much longer and higher each number makes it, and in how many seconds. */
const GROWS = { x: 0.15, y: 0.26, seconds: 0.25 };
/** Seconds from a cross to the next try. */
const AGAIN = 0.2;

export class kwibo_vut_level242 extends SingleLock {
  /** The story; it goes blank at the second number. */
  tittleLabel = madeNode(() => this.title);
  fishNode = node();
  /** Over the bowl, so that what the fish says covers no number. */
  voiceNode = node();
  private taps = 0;

  clickNun({ target }: TouchEvent, text: string): void {
    if (!this.open) return;
    this.play(this.btnAudio);
    target!.active = false;
    if (text !== ORDER[this.taps++]) {
      this.wrongNode.position = this.node.placeOf(target!);
      this.refuse(this.wrongNode, target);
      return;
    }
    if (this.taps > 1) this.tittleLabel.text = '';
    if (this.taps === ORDER.length) this.solve();
    else this.eat();
  }

  private eat(): void {
    const { x, y, seconds } = GROWS;
    this.fishNode.run(scaleTo(seconds, 1 + x * this.taps, undefined, 1 + y * this.taps));
    this.node.run(this.say(this.voiceNode, ASKS[this.taps - 1], PATIENCE));
  }

  protected override tryAgain(): void {
    this.scheduleOnce(() => bus.emit('onRestartBtn'), AGAIN);
  }
}
