/** Four cups say that they are vinegar. Shake the phone, and the one that is cola foams over. */
import type { Node } from '../../engine/index.ts';
import { Posed } from './kit/posed.ts';

/** How far right of a cup's middle its cross stands. */
const ASIDE = 20;

export class kwibo_vut_level248 extends Posed {
  override oneCross = true;

  protected override refused(cup?: Node): void {
    super.refused(cup);
    for (const mark of this.wrongNode) mark.x += ASIDE;
  }
}
