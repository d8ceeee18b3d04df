/** Four sisters with a brother each are not eight: it is one and the same, still in his egg. Five. */
import { node } from '../../engine/index.ts';
import { Counter } from './kit/counter.ts';

export class kwibo_vut_level64 extends Counter {
  override number = '5';
  roosterNode = node();

  /** Eight is too much for the father. */
  protected override refused(): void {
    super.refused(this.countLabel.text === '8' ? this.roosterNode : undefined);
  }
}
