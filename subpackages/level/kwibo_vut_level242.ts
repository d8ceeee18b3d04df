/** A goldfish tells its password as a story. Tap the numbers in that order; soon one must know it by heart. */
import { bus, madeNode, type TouchEvent } from '../../engine/index.ts';
import { SingleLock } from './frame/FlagLock.ts';

const ORDER = ['1，', '8，', '15，', '3，', '5，', '80，', '18，', '6，'];
/** Seconds from a cross to the next try. */
const AGAIN = 0.2;

export class kwibo_vut_level242 extends SingleLock {
  /** The story; it goes blank at the second number. */
  tittleLabel = madeNode(() => this.title);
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
    if (this.taps === 2) this.react({ target: this.node.find('fish') });
    if (this.taps === ORDER.length) this.solve();
  }

  protected override tryAgain(): void {
    this.scheduleOnce(() => bus.emit('onRestartBtn'), AGAIN);
  }
}
