/** Five equal castles under glass, and one is made of pudding. Shake the phone: it sinks into a heap. */
import { GivenAway } from './kit/shaken.ts';

export class kwibo_vut_level235 extends GivenAway {}
