/** The slip in one fortune biscuit foretold that you would break another. Take the second one with two fingers. */
import { vec } from '../../engine/index.ts';
import { Parted } from './kit/parted.ts';

export class kwibo_vut_level329 extends Parted {
  override rightAt = vec(25, -30);
}
