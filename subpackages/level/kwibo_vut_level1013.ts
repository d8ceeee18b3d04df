/** Six presents, and in one of them something purrs. Push the X-ray over it and tap. */
import { vec } from '../../engine/index.ts';
import { Lens } from './kit/lens.ts';

export class kwibo_vut_level1013 extends Lens {
  override rightAt = vec(196, -378);
}
