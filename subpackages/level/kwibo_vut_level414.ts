/** A notice promises a holiday, and hangs by a loose nail. Three clean blows in a row nail it down. */
import { Nail } from './kit/nail.ts';

export class kwibo_vut_level414 extends Nail {}
