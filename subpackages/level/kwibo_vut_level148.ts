/** One of the sheep that are counted at night runs away. 羊逃 sounds like a fruit: 杨桃. */
import { Rebus } from './kit/rebus.ts';

export class kwibo_vut_level148 extends Rebus {}
