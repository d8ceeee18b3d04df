/** Four moods of a cat that has only one face. */
import { SomeOf } from './kit/someOf.ts';

export class kwibo_vut_level1087 extends SomeOf {}
