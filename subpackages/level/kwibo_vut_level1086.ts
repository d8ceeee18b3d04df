/** Four arts, and a book that is none of them. */
import { SomeOf } from './kit/someOf.ts';

export class kwibo_vut_level1086 extends SomeOf {}
