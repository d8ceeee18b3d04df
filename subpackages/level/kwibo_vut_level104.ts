/** A star of five lines: five small triangles at its tips, and five large ones across its middle. Ten. */
import { TrapCounter } from './kit/counter.ts';

export class kwibo_vut_level104 extends TrapCounter {
  override number = '10';
}
