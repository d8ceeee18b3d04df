/**
 * How many hairs are on her head? The red button of a fan shows it: in the wind there is more to see, or less. The number
 * is put together with the piece "counter", and counts once the wind has done all it can.
 */
import { type Action, call, forever, label, type Node, node, wait } from '../../../engine/index.ts';
import { StateMachine } from '../frame/StateMachine.ts';
import { pulses, swap } from './motions.ts';

export class HairCount extends StateMachine {
  /** The answer, as the label shows it. */
  number = '';
  /** Steps that the wind takes before a number can be right. */
  gusts = 1;
  countLabel = label();
  /** The fan at rest, and running. */
  fanNode1 = node();
  fanNode2 = node();
  /** Without wind, and in it. */
  mermaidNode1 = node();
  mermaidNode2 = node();

  /** A thing gives way to one that throbs in the wind. */
  protected stir(before: Node, after: Node): Action[] {
    return [swap(before, after), call(() => after.run(forever(pulses(1, 0.2, 1.05))))];
  }

  protected wind(): Action[] {
    return [...this.stir(this.fanNode1, this.fanNode2), wait(0.2), ...this.stir(this.mermaidNode1, this.mermaidNode2)];
  }

  /** A button of the fan does something once, when it is its turn. */
  protected press(turn: number): void {
    if (!this.open || this.state !== turn) return;
    this.click();
    this.take(turn);
  }

  onClickRedBtn(): void {
    this.press(0);
  }

  onMinusBtn(): void {
    this.count(n => Math.max(0, n - 1));
  }

  onAddBtn(): void {
    this.count(n => n + 1);
  }

  onClearBtn(): void {
    this.count(() => 0);
  }

  private count(next: (now: number) => number): void {
    if (!this.open) return;
    this.click();
    this.countLabel.text = next(Number(this.countLabel.text));
  }

  onOkBtn(): void {
    if (!this.open) return;
    const isRight = this.countLabel.text === this.number && this.take(this.gusts);
    if (!isRight) this.refuse({ target: this.countLabel.node });
  }

  /** The stage can answer to a certain wrong number, which "acts" lists as "= 8". */
  protected override refused(thing?: Node): void {
    const { node, text } = this.countLabel;
    super.refused(thing === node ? undefined : thing, `= ${text}`);
  }
}
