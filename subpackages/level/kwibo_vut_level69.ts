/** A stopped clock is right twice a day, but the moon in the window of this one comes only at night: once. */
import { type Node, node } from '../../engine/index.ts';
import { TrapCounter } from './kit/counter.ts';

export class kwibo_vut_level69 extends TrapCounter {
  override number = '1';
  clockNode = node();

  /** To those who say twice, the clock explains its hours. */
  protected override refused(thing?: Node): void {
    super.refused(thing ?? (this.countLabel.text === '2' ? this.clockNode : undefined));
  }
}
