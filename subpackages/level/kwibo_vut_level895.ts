/** The hot pot spits at whatever she wears. At the end of the wardrobe hangs a gown that is full of red dots already. */
import { Gowns } from './kit/gowns.ts';

export class kwibo_vut_level895 extends Gowns {}
