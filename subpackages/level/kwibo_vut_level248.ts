/** A dumpling dares not dip into any of four dark drinks, for one is cola. Shake the phone: it foams over. */
import { GivenAway } from './kit/shaken.ts';

export class kwibo_vut_level248 extends GivenAway {}
