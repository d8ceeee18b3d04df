/** A star of five lines: five small triangles at its tips, and five large ones across its middle. Ten. */
import { LivelyCounter } from './kwibo_vut_level102.ts';

export class kwibo_vut_level104 extends LivelyCounter {
  override number = '10';
}
