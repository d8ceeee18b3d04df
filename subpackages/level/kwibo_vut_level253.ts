/** Somebody has eaten the dumplings, and six animals deny it. Tap the answer that knows what was in them. */
import { Choice } from './kit/choice.ts';

export class kwibo_vut_level253 extends Choice {}
