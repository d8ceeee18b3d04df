/**
 * A goldfish eats by a recipe full of numbers. Tap them in that order; soon one must know it by heart, for the fish
 * forgets each course at once, and only grows.
 */
import { bus, madeNode, node, scaleTo, type TouchEvent } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';

const ORDER = ['1，', '8，', '15，', '3，', '5，', '80，', '18，', '6，'];
/** What the fish remembers after each number; it stands until the next one. */
const SAYS = [
  '啊呜！',
  '我吃过了吗？',
  '你是谁呀？',
  '饭呢？还没开？',
  '咦，鱼缸变小了？',
  '怎么转不开身了？',
  '我……是条鱼吧？',
];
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
  /** How many of them were the next in the recipe. */
  private matched = 0;

  clickNun({ target }: TouchEvent, text: string): void {
    if (this.solved) return;
    this.play(this.btnAudio);
    target!.active = false;
    if (text !== ORDER[this.taps++]) {
      // What is fed while a cross stands is gone, but gets no second one.
      if (this.busy) return;
      this.wrongNode.position = this.node.placeOf(target!);
      this.refuse(this.wrongNode, target);
      return;
    }
    this.matched++;
    if (this.taps > 1) this.tittleLabel.text = '';
    if (this.matched === ORDER.length) this.solve();
    else if (this.taps === ORDER.length) this.refuse();
    else if (!this.busy) this.eat();
  }

  private eat(): void {
    const { x, y, seconds } = GROWS;
    this.fishNode.run(scaleTo(seconds, 1 + x * this.taps, undefined, 1 + y * this.taps));
    this.node.run(this.say(this.voiceNode, SAYS[this.taps - 1], PATIENCE));
  }

  protected override tryAgain(): void {
    this.scheduleOnce(() => bus.emit('onRestartBtn'), AGAIN);
  }
}
