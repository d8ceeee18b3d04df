/** Nine fishmonger's labels, and eight of them only call themselves fish. The seahorse is one. */
import { LivelyLock } from './kwibo_vut_level139.ts';

export class kwibo_vut_level137 extends LivelyLock {}
