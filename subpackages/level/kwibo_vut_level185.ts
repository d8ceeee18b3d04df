/** A fox, a false face, a tiger, and a picture that is missing: 狐假虎威, so it is 威. */
import { Rebus } from './kit/rebus.ts';

export class kwibo_vut_level185 extends Rebus {}
