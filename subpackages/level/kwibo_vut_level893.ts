/** She plays hide and seek. At the end of the wardrobe hangs a gown with the ducks of the wallpaper: nobody finds her in it. */
import { Gowns } from './kit/gowns.ts';

export class kwibo_vut_level893 extends Gowns {}
