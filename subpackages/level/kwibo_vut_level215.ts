/** Six pools joined by pipes; a frog stops one, a sock another. Tap the pool in which the water has to stay. */
import { Choice } from './kit/choice.ts';

export class kwibo_vut_level215 extends Choice {}
