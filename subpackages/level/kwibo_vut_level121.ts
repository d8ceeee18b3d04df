/** Two people do not care about "three sevens, twenty-one". That makes 42 about which nobody cares. */
import { node } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';

export class kwibo_vut_level121 extends Counter {
  override number = '42';
  cakeNode = node();

  onCake(): void {
    if (this.open) this.refused(this.cakeNode);
  }
}
