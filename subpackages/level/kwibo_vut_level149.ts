/** A needle and an elephant, scrubbed white. 针、象、大、白 sounds like a saying: 真相大白. */
import { Rebus } from './kit/rebus.ts';

export class kwibo_vut_level149 extends Rebus {}
