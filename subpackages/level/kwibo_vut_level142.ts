/** A good horse does not turn back for grass, so it leaves the fine tuft behind its tail. */
import { LivelyLock } from './kwibo_vut_level139.ts';

export class kwibo_vut_level142 extends LivelyLock {}
