/** A white rabbit in the snow; only the glass that sees warmth finds it. Push the glass over it and tap. */
import { Lens } from './kit/lens.ts';

export class kwibo_vut_level1012 extends Lens {}
