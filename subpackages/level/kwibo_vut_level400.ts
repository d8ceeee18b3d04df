/** A swarm of bees; which one is sad? The one that seems to smile, for it flies upside down. */
import { Spot } from './kit/spot.ts';

export class kwibo_vut_level400 extends Spot {}
