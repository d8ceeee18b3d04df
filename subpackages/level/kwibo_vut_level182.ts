/** The numbers are times, and the cuckoo calls the hours: at 18:00 it calls six times. */
import { type Node, node } from '../../engine/index.ts';
import { TrapCounter } from './kit/counter.ts';

/** What one gets by leaving out the noughts. No cuckoo calls as often as that. */
const TOO_MANY = '18';

export class kwibo_vut_level182 extends TrapCounter {
  override number = '6';
  /** The notice that it gives then. */
  letterNode = node();

  protected override refused(thing?: Node): void {
    super.refused(thing ?? (this.countLabel.text === TOO_MANY ? this.letterNode : undefined));
  }
}
